using Zanth.Module;

public sealed partial class PopupReview
{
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
