using System.Numerics;
using Engine;
using Vov;

public sealed partial class ShopView
{
    /// <summary>What flies for a gift.</summary>
    const long GiftCoins = 20;

    /// <summary>The cards in the list, by the rows that they show.</summary>
    readonly Dictionary<int, ShopProductViewCommon> _dicCells = [];

    List<TShopInfo> _specs = [];
    bool _isFolded = true, _isShowSequence;

    static SpawnPool Pool => SpawnPool.Named(nameof(ePoolType.UI));

    /// <summary>Opens the shop at its first goods.</summary>
    /// <param name="isShowSequence">What was bought flies at once; otherwise a popup shows it first.</param>
    /// <param name="initialFolded">Begins with the recommended goods.</param>
    public void Init(bool isShowSequence, bool initialFolded)
    {
        (_isShowSequence, _isFolded) = (isShowSequence, initialFolded);
        foreach (var card in _dicCells.Values) Pool.Return(card.Object);
        _dicCells.Clear();
        InitView();
        scroll.Position = Vector2.One;
        DropAwning();
    }

    /// <summary>Brings the list up to date. While something is being bought its card must stay: the end of that calls again.</summary>
    public void InitView()
    {
        if (_dicCells.Values.Any(card => card.IsSelling)) return;
        InitData();
        goFoldBtn.Active = _isFolded;
        InitCells();
    }

    protected override void OnEnable()
    {
        ContentResetManager.Inst.OnContentReset.Add(InitView, Life);
        IAPManager.Inst.OnProcessDone.Add(InitView, Life);
    }

    public void OnClickFoldBtn()
    {
        _isFolded = !_isFolded;
        InitView();
    }

    void InitData()
    {
        ShopManager.Inst.UpdateRecommendGroup();
        var offered = _isFolded ? ShopManager.Inst.SpecRecommendGroup : Facade.Spec.TShopInfo.All.Where(ShopManager.AblePurchase);
        _specs = [.. offered.Where(spec => spec.IsInViewPlace(eShopViewPlace.SHOP)).OrderBy(spec => spec.order)];
    }

    // ---- the list -----------------------------------------------------------------------------------------------------

    void InitCells()
    {
        var stood = _dicCells.Values.ToDictionary(card => card, card => card.Transform.LocalPosition);
        foreach (var (id, card) in _dicCells.ToArray())
            if (!_specs.Exists(spec => spec.id == id) && _dicCells.Remove(id)) Leave(card);

        foreach (var (place, spec) in _specs.Index())
        {
            var card = _dicCells.GetValueOrDefault(spec.id) ?? (_dicCells[spec.id] = Take(spec));
            card.Transform.SiblingIndex = place;
            card.SetData(spec, "SHOP", "SHOP", "LOBBY/SHOP");
            card.OnBuyDone.Add(OnBuyDone);
            card.OnNeedDestroy.Add(InitView);
        }
        goFoldBtn.Transform.MoveToFront();
        Arrange(stood);
    }

    ShopProductViewCommon Take(TShopInfo spec)
    {
        var card = Pool.Spawn(spec.prefab_name, scroll.Content.Object)!;
        (card.Get<LayoutItem>() ?? card.Add<LayoutItem>()).IsIgnored = false;
        return card.Get<ShopProductViewCommon>()!;
    }

    // ---- what is bought -----------------------------------------------------------------------------------------------

    void OnBuyDone(TShopInfo shopInfo)
    {
        var rewards = ShopRewards.Of(shopInfo);
        InitView();
        if (!_isShowSequence) ShowRewards(rewards).RunAlone();
        else if (shopInfo.purchase_type is eShopPurchaseType.FREE or eShopPurchaseType.AD) DropCoins();
        else ItemSystem.ShowLobbyDropReward(rewards, isChangeTab: true).RunAlone();
    }

    void DropCoins()
    {
        var flying = DroppedItemManager.CreateFloatingLightSmall(eItem.GOLD, GiftCoins, true, trShopCenter.Transform, trGold.Transform, Land);
        if (flying.Count == 0) Land();

        static void Land()
        {
            UICurrencyView.Unlock();
            FeedBackManager.HapticLobbyClick();
        }
    }

    static async Task ShowRewards(RewardBundle rewards)
    {
        var popup = await PopupManager.Show<PopupShopReward>();
        popup?.SetData(rewards);
        UICurrencyView.Unlock();
        PopupManager.Hide(ePopupType.SHOP);
    }
}
