namespace Zanth.Utils;

/// <summary>
/// Shows a field in an editor only while others say so: two switches that are on, a number that is large enough, an object that is set.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class ConditionalHideInspectorAttribute(string source, string source2, bool hideInInspector, bool inverse, int intValue = -1)
    : Attribute
{
    public ConditionalHideInspectorAttribute(string source, int intValue = -1) : this(source, "", true, false, intValue) { }
    public ConditionalHideInspectorAttribute(string source, bool hideInInspector, int intValue = -1)
        : this(source, "", hideInInspector, false, intValue) { }

    public ConditionalHideInspectorAttribute(string source, bool hideInInspector, bool inverse, int intValue = -1)
        : this(source, "", hideInInspector, inverse, intValue) { }

    public ConditionalHideInspectorAttribute(string source, string source2, int intValue = -1) : this(source, source2, true, false, intValue) { }

    public ConditionalHideInspectorAttribute(string source, string source2, bool hideInInspector, int intValue = -1)
        : this(source, source2, hideInInspector, false, intValue) { }

    public readonly string ConditionalSourceField = source, ConditionalSourceField2 = source2;

    /// <summary>The least number that shows the field; −1 when the condition is none.</summary>
    public readonly int IntValue = intValue;

    /// <summary>False only locks the field instead of hiding it.</summary>
    public readonly bool HideInInspector = hideInInspector;

    public readonly bool Inverse = inverse;
}
