using Server.Calls;
using Server.State;

namespace Server.Services;

/// <summary>
/// How often a product can be taken without money. The game has limits of its own; these stand one above them, because a crash
/// between a purchase and the game's own note of it can lose one count.
/// </summary>
static class PurchaseLimits
{
    const string FreeHearts = "HEART_FREE_";
    const int BonusStepsPerDay = 2;

    public static bool Allow(Call call, ServerShop product)
    {
        var tables = call.Tables;
        var purchases = new Purchases(call.Database, call.Player.Uid);
        long Today(string shop) => purchases.Count(shop, ePurchasePeriodType.DAILY, call.Now);

        if (product.Id.StartsWith(FreeHearts, StringComparison.Ordinal)) return AllowHearts(call, product, Today(product.Id));
        if (tables.LevelBox.All.FirstOrDefault(row => row.ItemId == product.Id) is { } box)
        {
            var claims = tables.LevelBox.All.Select(row => row.ItemId).Distinct().Sum(shop => purchases.Count(shop, ePurchasePeriodType.NONE, call.Now));
            var adverts = tables.LevelBox.All.Where(row => row.is_ad).Select(row => row.ItemId).Distinct().Sum(Today);
            return claims <= call.Player.Clears / Math.Max(1, tables.LevelBox.All.Min(row => row.need_asset_value))
                && (!box.is_ad || adverts <= tables.Whole(eOption.AD_LEVELBOX_DAILY_COUNT));
        }
        if (tables.TVideoBonusAD.All.Any(row => row.shop_id == product.Id)) return Today(product.Id) < BonusStepsPerDay;
        if (tables.TShopInfo.GetByShopId(product.Id) is { } card)
            return card.period_type is ePurchasePeriodType.NONE or ePurchasePeriodType.TIME_DEAL
                || purchases.Count(product.Id, card.period_type, call.Now) <= card.puchase_count;
        return product.Consumes.Length > 0;
    }

    /// <summary>While hearts are infinite the game keeps them full by itself: that is no purchase of the player's.</summary>
    public static bool IsRefill(Call call, ServerShop product) =>
        product.Id.StartsWith(FreeHearts, StringComparison.Ordinal) && call.Record<HeartRecord>(eItem.HEART).Infinite.Runs(call.Earlier);

    static bool AllowHearts(Call call, ServerShop product, long today)
    {
        var given = product.RewardsToData.Sum(reward => reward?.ItemCount ?? 0);
        var cap = HeartRules.Cap(call.Tables, call.Record<HeartRecord>(eItem.HEART), call.Earlier);
        if (call.Count(eItem.HEART) + given > cap + 1) return false; // the last missing one may have come back while the advert ran
        return IsRefill(call, product) || (given == 1 && today <= call.Tables.Whole(eOption.AD_HEART_DAILY_COUNT));
    }
}
