using System.Text.Json;
using Brasswick.SpecData.Velmo;

/// <summary>The texts of the game as they are stored and sent.</summary>
public sealed class LocalizeDocument
{
    public List<SpecLocalize> Expandable = [];
    public List<SpecLocalize> Stable = [];

    /// <summary>All texts that have a key. The expandable ones come first and so win over the stable ones.</summary>
    /// <exception cref="JsonException">The document can't be read.</exception>
    public static IEnumerable<SpecLocalize> Parse(string json) =>
        JsonSerializer.Deserialize<LocalizeDocument>(json, RowFormat.Document) is { } document
            ? document.Expandable.Concat(document.Stable).Where(text => text.key != "")
            : throw new JsonException("The document is empty.");

    public string ToJson() => JsonSerializer.Serialize(this, RowFormat.Document);
}
