namespace Brasswick.Radu;

/// <summary>The hash behind the keys of local files.</summary>
public static class StringExtensions
{
    public static ulong Djb2Hash(this string? text) =>
        (text ?? "").Aggregate(5381UL, (hash, character) => unchecked((hash * 33) + character));
}
