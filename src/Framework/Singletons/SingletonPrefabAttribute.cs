namespace Zanth.Utils;

/// <summary>Names the built-in template that a component manager is made from; of a dotted name only the last part counts.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SingletonPrefabAttribute(string name = "") : Attribute
{
    public readonly string Name = name.GetLastScope('.');
}
