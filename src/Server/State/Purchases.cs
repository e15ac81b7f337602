namespace Server.State;

/// <summary>Everything that a player has bought or taken from the shop.</summary>
sealed class Purchases(Database database, uint uid)
{
    public void Add(string id, string shop, uint now, string? storeOrder = null) => database.Execute($"""
        INSERT INTO purchase (id, uid, shop, store_order, day, week, month)
        VALUES ({id}, {uid}, {shop}, {storeOrder}, {GameTime.Day(now)}, {GameTime.Week(now)}, {GameTime.Month(now)})
        """);

    /// <summary>How often a product was bought within a period, by the clock that favours the player.</summary>
    public long Count(string shop, ePurchasePeriodType period, uint now) =>
        Math.Min(CountAt(shop, period, now), CountAt(shop, period, now + GameTime.Tolerance));

    /// <summary>Who has used a store's order; 0 for nobody.</summary>
    public static uint OwnerOf(Database database, string storeOrder) =>
        (uint)database.Number($"SELECT uid FROM purchase WHERE store_order = {storeOrder}");

    /// <summary>A page of the history, newest first, with the numbers that later pages go on from.</summary>
    public List<(long Number, string Id, string Shop, bool Cash)> List(long before, string? shop, bool? cash, int limit) => database.List($"""
        SELECT number, id, shop, store_order IS NOT NULL FROM purchase
        WHERE uid = {uid} AND number < {before} AND ({shop} IS NULL OR shop = {shop}) AND ({cash} IS NULL OR (store_order IS NOT NULL) = {cash})
        ORDER BY number DESC LIMIT {limit}
        """, row => (row.GetInt64(0), row.GetString(1), row.GetString(2), row.GetBoolean(3)));

    long CountAt(string shop, ePurchasePeriodType period, long time) => period switch
    {
        ePurchasePeriodType.DAILY => database.Number($"SELECT count(*) FROM purchase WHERE uid = {uid} AND shop = {shop} AND day = {GameTime.Day(time)}"),
        ePurchasePeriodType.WEEKLY => database.Number($"SELECT count(*) FROM purchase WHERE uid = {uid} AND shop = {shop} AND week = {GameTime.Week(time)}"),
        ePurchasePeriodType.MONTHLY => database.Number($"SELECT count(*) FROM purchase WHERE uid = {uid} AND shop = {shop} AND month = {GameTime.Month(time)}"),
        _ => database.Number($"SELECT count(*) FROM purchase WHERE uid = {uid} AND shop = {shop}"),
    };
}
