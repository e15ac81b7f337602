namespace Zanth.Utils;

/// <summary>Marks a field that an editor fills with a component.</summary>
[AttributeUsage(AttributeTargets.Field)]
public abstract class GetComponentBaseAttribute(string name) : Attribute
{
    /// <summary>The object to look on; empty for any.</summary>
    public string Name => name;
}

/// <summary>From the same object.</summary>
public sealed class GetComponentAttribute() : GetComponentBaseAttribute("");

/// <summary>From below.</summary>
public sealed class GetComponentInChildrenAttribute(string name = "") : GetComponentBaseAttribute(name);

/// <summary>All from below.</summary>
public sealed class GetComponentsInChildrenAttribute(string name = "") : GetComponentBaseAttribute(name);

/// <summary>From above.</summary>
public sealed class GetComponentInParentAttribute(string name = "") : GetComponentBaseAttribute(name);

/// <summary>From anywhere in the scene.</summary>
public sealed class FindComponentAttribute(string name = "") : GetComponentBaseAttribute(name);

/// <summary>All from anywhere in the scene.</summary>
public sealed class FindComponentsAttribute(string name = "") : GetComponentBaseAttribute(name);
