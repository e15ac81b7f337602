namespace Engine;

/// <summary>Each particle gets a number of its own from this range.</summary>
public readonly record struct Between(float Least, float Most)
{
    /// <summary>Effects draw from their own numbers, so that they change nothing in a game that must repeat.</summary>
    internal float Pick() => Least + (Most - Least) * Random.Shared.NextSingle();

    public static implicit operator Between(float both) => new(both, both);
    public static implicit operator Between((float Least, float Most) range) => new(range.Least, range.Most);
}
