using Content.Interface;
using Engine;
using Vov;

public sealed partial class PopupBoosterBuy : IBoosterOffer
{
    readonly OneAtATime answer = new();
    string _shopId = "";

    /// <summary>Offers a row of the shop.</summary>
    public void SetData(string shopId)
    {
        _shopId = shopId;
        var (item, count) = ShopManager.Inst.GetReward(shopId)[0];
        var (nameKey, icon) = ItemLook.Of(item);
        txtName.Text = nameKey.Localize();
        txtAmount.Text = $"x{count}";
        imgIcon.Art = ArtCatalogue.Find(icon);
        txtPrice.Text = $"{ShopManager.Inst.GetPrice(shopId)[0].Count}";
    }

    public override void Show()
    {
        PauseStage(true);
        base.Show();
        if (IBattle.Running != null) answer.Run(Unseen);
    }

    public override void Hide()
    {
        PauseStage(false);
        base.Hide();
    }

    protected override void OnEnable() => PopupManager.HidePopupEvent.Add(OnPopupHideEvent, Life);

    void OnClickBuy() => answer.Run(() => this.Sell(_shopId));

    /// <summary>The player has found the booster in the shop.</summary>
    void OnPopupHideEvent(ePopupType type)
    {
        if (type == ePopupType.SHOP_REWARD && ItemSystem.GetAmount(ShopManager.Inst.GetReward(_shopId)[0].Item) > 0) Hide();
    }

    static void PauseStage(bool isPaused)
    {
        if (IBattle.Running is { } battle) battle.IsGamePaused = isPaused;
    }
}
