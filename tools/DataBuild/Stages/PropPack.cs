namespace DataBuild.Stages;

/// <summary>What the stages of one pack draw from: its own objects, and guests from related packs.</summary>
public sealed class PropPack(IReadOnlySet<string> own, IEnumerable<string> guests)
{
    /// <summary>All kinds by their object.</summary>
    public ILookup<string, PropKind> Kinds { get; } =
        own.Union(guests).Join(PropKind.All, item => item, kind => kind.Object, (_, kind) => kind).ToLookup(kind => kind.Object);

    public bool IsGuest(PropKind kind) => !own.Contains(kind.Object);
}
