namespace Zanth.Module;

/// <summary>A set of stats that belong together.</summary>
public interface ICharacterStats : IDisposable
{
    string? Name { get; }
    IReadOnlyList<IStat> Stats { get; }
}
