namespace Engine;

/// <summary>One thing that was reported: its name and its parameters, in their order.</summary>
public sealed record Report(string Name, IReadOnlyList<KeyValuePair<string, string>> Parameters)
{
    public string? this[string key] => Parameters.FirstOrDefault(parameter => parameter.Key == key).Value;

    public override string ToString() => $"{Name} {string.Join(", ", Parameters.Select(parameter => $"{parameter.Key}={parameter.Value}"))}";
}
