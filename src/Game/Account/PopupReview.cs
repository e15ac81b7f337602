using Engine;
using Zanth.Module;

public sealed partial class PopupReview
{
    [Template("Popup/Review/PopupReview")]
    static SceneObject Make()
    {
        var root = Build(out var popup);
        popup.popupType = ePopupType.REVIEW;
        return root;
    }

    /// <summary>Nobody is asked twice.</summary>
    public override void Show()
    {
        base.Show();
        PDManager.Data.Info.SetIsShowReview();
        PDManager.SaveImmediatelyAll();
    }

    void OnClickReview()
    {
        new InAppReview().RequestReview();
        Hide();
    }
}
