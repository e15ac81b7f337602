using Brasswick.Iap;

public sealed partial class PopupPurchaseResult
{
    /// <param name="isDelivered">False when the money has arrived and the goods have not.</param>
    public void SetData(EnumResult result, bool isDelivered = true)
    {
        bool isPaid = result == EnumResult.SUCCESS;
        (goSuccess.Active, goWaiting.Active, goFail.Active) = (isPaid && isDelivered, isPaid && !isDelivered, !isPaid);
        if (goSuccess.Active) SoundManager.PlaySFX("sfx_rewards");
    }
}
