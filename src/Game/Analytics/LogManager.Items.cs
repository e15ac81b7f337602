using System.Runtime.CompilerServices;

// Items earned and spent. Boosts that run for a time say "Time" instead of an amount, and how long they run.
public static partial class LogManager
{
    public static void HARD_CURRENCY_EARNED(eItem item, string amount, uint before, uint after, string at, string atDetail) =>
        ReportItem(item, amount, before, after, at, atDetail);

    public static void HARD_CURRENCY_SPENT(eItem item, string amount, uint before, uint after, string at, string atDetail) =>
        ReportItem(item, amount, before, after, at, atDetail);

    public static void INGAME_ITEM_EARNED(eItem item, string amount, uint before, uint after, string at, string atDetail) =>
        ReportItem(item, amount, before, after, at, atDetail);

    /// <param name="sequence">The how manieth booster of the stage it was.</param>
    public static void INGAME_ITEM_SPENT(eItem item, string amount, uint before, uint after, int sequence, string at, string atDetail) =>
        ReportItem(item, amount, before, after, at, atDetail, [("item_use_sequence", sequence)]);

    public static void ENERGY_EARNED(eItem item, string amount, uint before, uint after, uint free, uint freeAfter, string at, string atDetail) =>
        ReportItem(item, amount, before, after, at, atDetail, Earned(free, freeAfter));

    public static void BOOSTER_ITEM_EARNED(eItem item, string amount, uint before, uint after, uint free, uint freeAfter, string at, string atDetail) =>
        ReportItem(item, amount, before, after, at, atDetail, Earned(free, freeAfter));

    public static void BENEFIT_EARNED(eItem item, string amount, uint before, uint after, uint free, uint freeAfter, string at, string atDetail) =>
        ReportItem(item, amount, before, after, at, atDetail, Earned(free, freeAfter));

    public static void ENERGY_USED(eItem item, string amount, uint before, uint after, uint free, uint freeAfter, string at, string atDetail) =>
        ReportItem(item, amount, before, after, at, atDetail, Used(free, freeAfter));

    public static void BOOSTER_ITEM_USED(eItem item, string amount, uint before, uint after, uint free, uint freeAfter, string at, string atDetail) =>
        ReportItem(item, amount, before, after, at, atDetail, Used(free, freeAfter));

    static (string, object?)[] Earned(uint free, uint freeAfter) => [("free_time", free), ("free_time_result", freeAfter)];

    static (string, object?)[] Used(uint free, uint freeAfter) => [("free_time", free), ("free_time_remain", freeAfter)];

    /// <summary>Reports under the caller's name.</summary>
    static void ReportItem(
        eItem item, string amount, uint before, uint after, string at, string atDetail, (string, object?)[]? more = null,
        [CallerMemberName] string name = "") =>
        Report(name,
        [
            ("type", item.ToDunnickString()), ("amount", amount), ("property", before), ("property_result", after),
            .. more ?? [], ("at", at), ("at_detail", atDetail),
        ]);
}
