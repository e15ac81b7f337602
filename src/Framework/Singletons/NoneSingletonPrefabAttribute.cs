namespace Zanth.Utils;

/// <summary>Marks a component manager that a scene brings along and that is never made by being asked for.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class NoneSingletonPrefabAttribute : Attribute;
