using Engine;

public sealed partial class PopupSample
{
    int count;

    /// <summary>The template behind the key; a real popup has it as an attribute: <c>[Template("Popup/Review/PopupReview")]</c>.</summary>
    internal static SceneObject Make(ePopupType type, eAnimType way)
    {
        var root = Build(out var popup);
        (popup.popupType, popup.animType) = (type, way);
        return root;
    }

    /// <summary>Once, when the popup is made: what its buttons do.</summary>
    protected override void OnCreate()
    {
        base.OnCreate();
        btnMore.Get<Button>()!.Clicked.Add(OnClickMore);
        btnNext.Get<Button>()!.Clicked.Add(OnClickNext);
    }

    /// <summary>Each time it is opened: what it shows.</summary>
    public override void Show()
    {
        base.Show();
        SetCount(0);
    }

    void OnClickMore() => SetCount(count + 1);
    void OnClickNext() => ShellShowcase.ShowNext().RunAlone();

    void SetCount(int to)
    {
        count = to;
        txtCount.Text = $"{count}";
    }
}
