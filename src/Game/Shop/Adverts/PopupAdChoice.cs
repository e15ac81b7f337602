using Engine;

public sealed partial class PopupAdChoice
{
    /// <summary>Seconds in which a tap meant for something else chooses nothing.</summary>
    const float Guard = 1;

    public override void Show()
    {
        base.Show();
        txtBuy.Text = $"{"AdChoice_Buy".Localize()}\n{PopupAdBuy.Price}";
        PDManager.Data.Info.SetIsShowAdChoice();
        PDManager.SaveImmediately();
        SoundManager.PlaySFX("sfx_introduce");
        GuardButtons().RunAlone();
    }

    public void OnClickBuy() => OfferRemoval().RunAlone();

    async Task GuardButtons()
    {
        SetInteractable(false);
        await Wait.RealSeconds(Guard, Life);
        SetInteractable(true);
    }

    void SetInteractable(bool isInteractable) =>
        btnPlayWithAds.Get<Button>()!.Interactable = btnBuy.Get<Button>()!.Interactable = isInteractable;

    async Task OfferRemoval()
    {
        if (await PopupManager.Show<PopupAdBuy>() is { } offer) offer.SetAutoOpen();
        Hide();
    }
}
