using System.Globalization;
using System.Text.Json;
using Content.Props;

// Looks at all props as a player does and writes down for the stage generator which ones are easily mistaken for one another, and which ones are
// hard to hit:  dotnet run --project tools/Likeness data
const float Alike = .58f;             // calibrated by eye: what is above, one takes for the other in a heap
const float Slender = .72f;           // square units

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
if (args is not [var folder])
{
    Console.Error.WriteLine("Likeness FOLDER   writes stages/lookalikes.json and stages/slender.json of the design data");
    return 2;
}
var glances = PropCatalogue.All.Where(kind => kind.Name.StartsWith('P')).OrderBy(kind => kind.Name, StringComparer.Ordinal).AsParallel().AsOrdered()
    .Select(kind => new Glance(kind)).ToArray();
var lookalikes = glances.AsParallel().AsOrdered()
    .Select((glance, i) => (glance.Kind.Name, Others: glances.Skip(i + 1).Where(other => glance.Likeness(other) > Alike).Select(other => other.Kind.Name).ToArray()))
    .Where(entry => entry.Others.Length > 0).ToArray();
Write("lookalikes", [.. lookalikes.Select(entry => $"{JsonSerializer.Serialize(entry.Name)}: {JsonSerializer.Serialize(entry.Others).Replace(",", ", ")}")], '{', '}');
Write("slender", [.. glances.Where(glance => glance.Area < Slender).Select(glance => JsonSerializer.Serialize(glance.Kind.Name))], '[', ']');
return 0;

void Write(string name, string[] lines, char open, char close) =>
    File.WriteAllText(Path.Combine(folder, "stages", $"{name}.json"), $"{open}\n  {string.Join(",\n  ", lines)}\n{close}\n");
