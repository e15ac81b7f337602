using Content.Props;

// Looks at all props as a player does, and notes for the stage generator which ones are easily mistaken for one another and which are hard to hit.
const float Alike = .58f;             // found by eye: from here on one takes one for the other in a heap
const float Slender = .72f;           // square units

if (args is not [var folder])
{
    Console.Error.WriteLine("Likeness FOLDER   writes stages/lookalikes.json and stages/slender.json of the design data");
    return 2;
}

Glance[] glances = [.. PropCatalogue.All.Where(kind => kind.Name.StartsWith('P')).OrderBy(kind => kind.Name, StringComparer.Ordinal)
    .AsParallel().AsOrdered().Select(kind => new Glance(kind))];
var lookalikes = glances.AsParallel().AsOrdered()
    .Select((glance, i) => (glance.Name, Others: Names(glances.Skip(i + 1).Where(other => glance.Likeness(other) > Alike))));
Write("lookalikes", '{', lookalikes.Where(entry => entry.Others != "").Select(entry => $"\"{entry.Name}\": [{entry.Others}]"), '}');
Write("slender", '[', [Names(glances.Where(glance => glance.Area < Slender))], ']');
return 0;

static string Names(IEnumerable<Glance> glances) => string.Join(", ", glances.Select(glance => $"\"{glance.Name}\""));

void Write(string name, char open, IEnumerable<string> lines, char close) =>
    File.WriteAllText(Path.Combine(folder, "stages", $"{name}.json"), $"{open}\n  {string.Join(",\n  ", lines)}\n{close}\n");
