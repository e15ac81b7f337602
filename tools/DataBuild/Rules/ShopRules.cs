namespace DataBuild.Rules;

/// <summary>What the products, their cards and everything sold through them must keep.</summary>
public static class ShopRules
{
    /// <summary>What flies to the counter when a free card is taken.</summary>
    const int FreeGold = 20;

    /// <summary>Products that the game asks for by name.</summary>
    static readonly string[] named =
    [
        "SHOP_COIN_FREE", "SHOP_SEASONPASS", "SHOP_AD_REMOVE", "SHOP_VIDEOBONUS_1", "SHOP_VIDEOBONUS_2", "SHOP_VIDEOBONUS_3",
        "LOBBY_FACEBOOK_LIKE", "LOBBY_INSTAGRAM_FOLLOW", "LOBBY_START_BOOST_TIMEUP", "LOBBY_START_BOOST_SIZEUP",
        "INGAME_BOOST_SMALLIZE", "INGAME_BOOST_NAVIGATION", "INGAME_BOOST_STOPWATCH", "INGAME_BOOST_SPEEDUP",
        .. Enumerable.Range(1, 10).Select(n => $"LOBBY_HEART_BUY_{n}"), .. Enumerable.Range(1, 10).Select(n => $"HEART_FREE_{n}"),
    ];

    public static IEnumerable<string> Check(DesignTables tables) =>
        [.. Products(tables), .. Cards(tables), .. VideoBonus(tables), .. LevelBox(tables)];

    static IEnumerable<string> Products(DesignTables tables)
    {
        foreach (var id in named.Where(id => tables.ServerShop[id] is null)) yield return $"ServerShop: the game asks for {id}";
        foreach (var shop in tables.ServerShop.All)
        {
            if (shop.IsCashCheckRequired != (shop.ProductId != "")) yield return $"ServerShop {shop.Id}: IsCashCheckRequired and ProductId go together";
            if (shop.IsCashCheckRequired && shop.Consumes.Length > 0) yield return $"ServerShop {shop.Id}: is paid with money, but has cost lines";
            if (shop.Consumes.Length > 1) yield return $"ServerShop {shop.Id}: has more than one cost line";
            if (shop.Rewards.Length == 0) yield return $"ServerShop {shop.Id}: gives nothing";
        }
        foreach (var product in tables.ServerShop.All.Where(shop => shop.ProductId != "").GroupBy(shop => shop.ProductId).Where(group => group.Count() > 1))
            yield return $"ServerShop: {product.Key} is the ProductId of several products";
    }

    static IEnumerable<string> Cards(DesignTables tables)
    {
        foreach (var card in tables.TShopInfo.All)
        {
            var name = $"TShopInfo {card.id}";
            if (card.SpecShop is not { } shop)
            {
                yield return $"{name}: there is no product {card.shop_id}";
                continue;
            }
            var fits = card.purchase_type switch
            {
                eShopPurchaseType.IAP => shop.IsCashCheckRequired,
                eShopPurchaseType.CURRENCY => shop.Consumes.Length > 0,
                _ => Enum.IsDefined(card.purchase_type) && !shop.IsCashCheckRequired && shop.Consumes.Length == 0,
            };
            if (!fits) yield return $"{name}: {card.purchase_type} is not how {card.shop_id} is paid";

            var limited = card.period_type != ePurchasePeriodType.NONE;
            if (limited && card.puchase_count < 1) yield return $"{name}: can never be bought (puchase_count)";
            if (card.unlock_condition != ePurchaseUnlockType.NONE && !limited) yield return $"{name}: never unlocks without a period_type";
            if (card.period_type == ePurchasePeriodType.TIME_DEAL && (card.time_deal_sec <= 0 || card.unlock_condition == ePurchaseUnlockType.NONE))
                yield return $"{name}: a time deal needs time_deal_sec, and an unlock at which its clock starts";
            // Only purchases of cards with a period are counted.
            if (card.unlock_condition is ePurchaseUnlockType.BUY_SHOP_DAY or ePurchaseUnlockType.BUY_SHOP_TOTAL
                && tables.TShopInfo[card.unlock_condition_value] is not { period_type: not ePurchasePeriodType.NONE })
                yield return $"{name}: unlocks with card {card.unlock_condition_value}, which is missing or has no period_type";
            if (card.purchase_type is eShopPurchaseType.FREE or eShopPurchaseType.AD && card.IsInViewPlace(eShopViewPlace.SHOP)
                && shop.RewardsToData is not [{ ItemId: (int)eItem.GOLD, ItemCount: FreeGold }])
                yield return $"{name}: free cards pay {FreeGold} gold";
        }
        foreach (var group in tables.TShopInfo.All.GroupBy(card => card.recommend_groupId))
            if (group.DistinctBy(card => card.IsInViewPlace(eShopViewPlace.SHOP)).Count() > 1)
                yield return $"TShopInfo: group {group.Key} stands on the shop page only in part";
    }

    static IEnumerable<string> VideoBonus(DesignTables tables)
    {
        if (!tables.TVideoBonusAD.All.Select(row => row.step).SequenceEqual(Enumerable.Range(0, tables.TVideoBonusAD.All.Count)))
            yield return "TVideoBonusAD: the steps do not count from 0";
        foreach (var id in tables.TVideoBonusAD.All.Select(row => row.shop_id).Concat(["SHOP_VIDEOBONUS_1", "SHOP_VIDEOBONUS_2", "SHOP_VIDEOBONUS_3"]))
            if (tables.ServerShop[id] is null || tables.ServerShopReward[id] is null)
                yield return $"TVideoBonusAD: {id} must name a product and a reward line";
    }

    static IEnumerable<string> LevelBox(DesignTables tables)
    {
        foreach (var step in tables.LevelBox.All.GroupBy(row => row.box_step))
        {
            var name = $"LevelBox of step {step.Key}";
            if (!step.Select(row => row.is_ad).Order().SequenceEqual([false, true])) yield return $"{name}: needs one row without an advert and one with";
            if (step.DistinctBy(row => (row.need_asset_value, row.next_step)).Count() > 1) yield return $"{name}: both rows need the same and lead on to the same";
            if (step.Any(row => row.need_asset_value < 1)) yield return $"{name}: need_asset_value must be at least 1";
            if (step.Any(row => tables.LevelBox.All.All(next => next.box_step != row.next_step))) yield return $"{name}: the next step is missing";
            if (step.Any(row => row.ItemIdToData?.Rewards.Length is not (>= 1 and <= 4))) yield return $"{name}: a chest holds 1 to 4 rewards";
        }
    }
}
