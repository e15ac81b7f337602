using Engine;

public sealed partial class PopupSample
{
    int count;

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
