namespace DataBuild.Stages;

/// <summary>Draws the kinds of one stage: the goals, their twins, then the rest.</summary>
/// <param name="plan">How many of each.</param>
/// <param name="twins">How many goals get a twin.</param>
/// <param name="pools">What the eye says about the props.</param>
/// <param name="pack">What there is to draw from.</param>
/// <param name="recent">The stages before, the props of which should not come again at once.</param>
/// <param name="random">Decides.</param>
sealed class StageDraw(StagePlan plan, int twins, PropPools pools, PropPack pack, RecentStages recent, Random random)
{
    const int MostLarge = 3;
    const int MostGlyphs = 3;

    // A third of the objects is new, but no more than half as long as there are others: the next stages want something new, too.
    readonly int mostKnown = (plan.Kinds - twins) * 2 / 3;
    readonly int mostNew = Math.Max((plan.Kinds - twins) / 2, plan.Kinds - twins - pack.Kinds.Count(item => recent.Objects.Contains(item.Key)));
    readonly List<PropKind> drawn = [];

    /// <summary>The goals first; nothing when the draw got stuck.</summary>
    public IReadOnlyList<PropKind>? Run()
    {
        for (var i = 0; i < plan.Missions; i++)
            if (!Add(pack.Kinds.Select(item => item.Where(kind => !recent.Goals.Contains(kind) && !pools.IsSlender(kind) && IsNew(kind))))) return null;
        // A twin is a goal's object in another colour: what makes a stage hard.
        var withTwin = drawn.Where(goal => pack.Kinds[goal.Object].Any(kind => IsTwin(kind, goal))).OrderBy(_ => random.Next()).Take(twins);
        foreach (var goal in withTwin.ToArray())
            if (!Add([pack.Kinds[goal.Object].Where(kind => IsTwin(kind, goal))])) return null;
        if (drawn.Count < plan.Missions + twins) return null;
        while (drawn.Count < plan.Kinds)
            if (!Add(pack.Kinds.Select(item => item.Where(IsNew)))) return null;
        return drawn;
    }

    // An object is drawn first, so that those in many colours don't crowd out the others, and then the colour that lies there least.
    bool Add(IEnumerable<IEnumerable<PropKind>> objects)
    {
        var choices = objects.Select(kinds => kinds.Where(Fits).ToArray()).Where(kinds => kinds.Length > 0).ToArray();
        if (choices.Length == 0) return false;
        var kinds = choices[random.Next(choices.Length)];
        drawn.Add(kinds.OrderBy(kind => drawn.Count(other => other.Color == kind.Color)).ThenBy(_ => random.Next()).First());
        return true;
    }

    bool IsTwin(PropKind kind, PropKind goal) => !kind.LooksLike(goal) && Fits(kind);

    /// <summary>Whether the object is not there yet, and there is room for one of its sort.</summary>
    bool IsNew(PropKind kind) =>
        drawn.All(other => other.Object != kind.Object)
        && (!kind.IsGlyph || drawn.Count(other => other.IsGlyph) < MostGlyphs)
        && drawn.DistinctBy(other => other.Object).Count(other => IsKnown(other) == IsKnown(kind)) < (IsKnown(kind) ? mostKnown : mostNew)
        && (!pack.IsGuest(kind) || drawn.Count(pack.IsGuest) < plan.Kinds / 2);

    bool IsKnown(PropKind kind) => recent.Objects.Contains(kind.Object);

    bool Fits(PropKind kind) =>
        !drawn.Any(other => pools.LookAlike(kind, other))
        && drawn.Count(other => other.Color == kind.Color) < (plan.Kinds + 3) / 4
        && (kind.Size != 'L' || drawn.Count(other => other.Size == 'L') < MostLarge);
}
