using System.Diagnostics;

namespace Brasswick.Inspector;

// How an editor shows the fields and methods of a component. Only development builds keep the marks.

/// <summary>A method drawn as a button.</summary>
[Conditional("DEBUG"), AttributeUsage(AttributeTargets.Method)]
public sealed class ButtonAttribute(string? name = null) : Attribute
{
    public string? Name => name;
}

/// <summary>A text chosen with a file picker.</summary>
/// <param name="filters">Pairs of a description and a pattern; all files when there are none.</param>
[Conditional("DEBUG"), AttributeUsage(AttributeTargets.Field)]
public sealed class FileSelectAttribute(params string[] filters) : Attribute
{
    public IReadOnlyList<string> Filters { get; } = filters.Length > 0 ? filters : ["All files", "*"];
}

/// <summary>A text chosen with a folder picker.</summary>
[Conditional("DEBUG"), AttributeUsage(AttributeTargets.Field)]
public sealed class FolderAttribute(bool absolutePath = false) : Attribute
{
    public bool AbsolutePath => absolutePath;
}

/// <summary>A field whose change calls a method.</summary>
[Conditional("DEBUG"), AttributeUsage(AttributeTargets.Field)]
public sealed class OnChangedAttribute(string methodName) : Attribute
{
    public readonly string methodName = methodName;
}

/// <summary>A text that is not shown.</summary>
[Conditional("DEBUG"), AttributeUsage(AttributeTargets.Field)]
public sealed class PassWordAttribute : Attribute;

/// <summary>A field that can't be edited, or not while the game runs.</summary>
[Conditional("DEBUG"), AttributeUsage(AttributeTargets.Field)]
public sealed class ReadOnlyAttribute(bool runtimeOnly = false) : Attribute
{
    public readonly bool runtimeOnly = runtimeOnly;
}

/// <summary>A field that must be set.</summary>
[Conditional("DEBUG"), AttributeUsage(AttributeTargets.Field)]
public sealed class RequiredAttribute : Attribute
{
    public override string ToString() => "[Required]";
}

/// <summary>A field shown while a member has a value.</summary>
[Conditional("DEBUG"), AttributeUsage(AttributeTargets.Field)]
public sealed class ShowIfAttribute(string condition, bool value = true) : Attribute
{
    public string Condition => condition;
    public bool Value => value;
}

/// <summary>A field with a label.</summary>
[Conditional("DEBUG"), AttributeUsage(AttributeTargets.Field)]
public sealed class TextLabelAttribute(string text) : Attribute
{
    public string Text => text;
}

/// <summary>A title above a field.</summary>
[Conditional("DEBUG"), AttributeUsage(AttributeTargets.Field)]
public sealed class TitleAttribute(string title, bool horizontalLine = true) : Attribute
{
    public string Title => title;
    public bool HorizontalLine => horizontalLine;
}

/// <summary>A field that a method checks, and what to say when it is wrong.</summary>
[Conditional("DEBUG"), AttributeUsage(AttributeTargets.Field)]
public sealed class ValidateInputAttribute(string methodName, string message = "") : Attribute
{
    public string MethodName => methodName;
    public string Message => message;
}
