using Engine;

/// <summary>What the premium pass makes of the player: a face in its frame, and room for more hearts.</summary>
public sealed class ShopViewModule_SeasonPass : ShopViewModuleBase
{
    /// <summary>Leads to the offer from a card that only hints at it.</summary>
    public Button? btn;
    public Label? txtHeart;
    public ProfileView? profileView;

    public override void Init(TShopInfo spec, IShopView shopView)
    {
        base.Init(spec, shopView);
        btn?.Clicked.Add(ShowOffer);
        txtHeart?.Text = $"{SpecCall.Option(eOption.HEART_MAX_COUNT) + Facade.Spec.ServerItem.Get(eItem.BUFF_HEART_MAX_SEASONPASS)!.arg_a}";
        profileView?.SetPlayer(PDManager.Data.Info.AvatarId, Facade.SEASONPASS_FRAME_ID);
    }

    static void ShowOffer() => PopupManager.Show(ePopupType.SEASON_PASS_BUY).RunAlone();
}
