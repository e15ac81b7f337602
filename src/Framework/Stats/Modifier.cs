using System.Globalization;

namespace Zanth.Module;

/// <summary>One change of a <see cref="Stat{T}"/>. Two with equal numbers are still two.</summary>
public sealed class Modifier(ModifierType type, float value)
{
    public ModifierType Type => type;
    public float Value => value;

    /// <summary>Modifiers with the same one can be removed together.</summary>
    public string? GroupID { get; private set; }

    /// <summary>Whether it also reaches the stats derived from its own.</summary>
    public bool IsPost { get; private set; }

    /// <summary>Who applied it.</summary>
    public object? Source { get; set; }

    public Modifier SetGroupID(string groupID)
    {
        GroupID = groupID;
        return this;
    }

    public Modifier SetPost(bool isPost)
    {
        IsPost = isPost;
        return this;
    }

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"Type : {type}, Value : {value}, Source : {Source}, ID : {GroupID}, IsPost : {IsPost}");
}
