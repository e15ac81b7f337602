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

    /// <summary>Closes with the store's window: what comes next in the lobby would open behind that.</summary>
    void OnClickReview() => new InAppReview().RequestReview(Hide);
}
