using System.Globalization;

namespace Server.Calls;

/// <summary>A place in a list that is read from its newest entry to its oldest.</summary>
static class Cursor
{
    /// <summary>The number that the entries of the page asked for lie below.</summary>
    public static long Before(CursorInfo? cursor) =>
        long.TryParse(cursor?.Cursor, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : long.MaxValue;

    public static int Limit(CursorInfo? cursor, int most) => cursor?.Limit is > 0 and var asked && asked <= most ? (int)asked : most;

    /// <summary>Describes a page that was read with at least one entry too many, to see whether more follow, and cuts it to its length.</summary>
    public static CursorMeta Close<T>(List<T> page, int limit, Func<T, string> place)
    {
        var isEnd = page.Count <= limit;
        if (!isEnd) page.RemoveRange(limit, page.Count - limit);
        return new CursorMeta { Cursor = page.Count == 0 ? "" : place(page[^1]), IsEnd = isEnd, CurrentCount = (uint)page.Count };
    }
}
