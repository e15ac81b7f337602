using Brasswick.SpecData.Velmo;
using Brasswick.SpecData.Velmo.Generator;

/// <summary>A product card of the shop.</summary>
[GeneratorSpecData]
public sealed class TShopInfo : ISheetData
{
    [GeneratorId(nameof(id), typeof(int))] public int id;
    public string shop_id = "";
    public eShopPurchaseType purchase_type;
    public ePurchasePeriodType period_type;
    public long time_deal_sec;
    /// <summary>Purchases allowed in each period.</summary>
    public int puchase_count;
    /// <summary>Names of <see cref="eShopViewPlace"/> members.</summary>
    public string[] view_places = [];
    public int order;
    public int recommend_groupId;
    public int recommend_priority;
    public eShopUnlockType unlock_type;
    public ePurchaseUnlockType unlock_condition;
    /// <summary>A stage, or the id of another card.</summary>
    public int unlock_condition_value;
    public string prefab_name = "";

    eShopViewPlace[] _viewPlaces = [];

    public ServerShop? SpecShop { get; private set; }

    public bool IsInViewPlace(eShopViewPlace place) => _viewPlaces.Contains(place);

    internal void Initialize(ISpecData<string, ServerShop> shops)
    {
        SpecShop = shops.Get(shop_id);
        _viewPlaces = Array.ConvertAll(view_places, MemberText.Parse<eShopViewPlace>);
    }
}
