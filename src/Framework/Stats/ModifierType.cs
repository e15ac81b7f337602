namespace Zanth.Module;

/// <summary>The kind of a <see cref="Modifier"/>. Only the five given here change a value; kinds are the same when their numbers are.</summary>
public sealed class ModifierType(int id, string name) : IEquatable<ModifierType>, IComparable<ModifierType>
{
    public static readonly ModifierType Add = new(1, "Add"), Percent = new(2, "Percent"), Multiply = new(3, "Multiply"), Reduce = new(4, "Reduce"),
        Subtract = new(5, "Subtract");

    public int ID => id;
    public string Name => name;

    public int CompareTo(ModifierType? other) => id.CompareTo(other?.ID ?? int.MinValue);
    public bool Equals(ModifierType? other) => other?.ID == id;
    public override bool Equals(object? obj) => obj is ModifierType other && Equals(other);
    public override int GetHashCode() => id;
    public override string ToString() => name;
}
