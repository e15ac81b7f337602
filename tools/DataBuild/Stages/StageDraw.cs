namespace DataBuild.Stages;

/// <summary>Draws the kinds of one stage: the goals, their twins, then the rest.</summary>
internal sealed class StageDraw(StagePlan plan, int twins, PropPools pools, ILookup<string, PropKind> pack, IReadOnlySet<PropType> recentGoals, Random random)
{
    const int MostLarge = 3;
    const int MostGlyphs = 3;

    readonly List<PropKind> drawn = [];

    /// <summary>The goals first; nothing when the draw got stuck.</summary>
    public IReadOnlyList<PropKind>? Run()
    {
        for (var i = 0; i < plan.Missions; i++)
            if (!Add(pack.Select(item => item.Where(kind => !recentGoals.Contains(kind.Type) && IsNew(kind))))) return null;
        // A twin is a goal's object in another colour: what makes a stage hard.
        var withTwin = drawn.Where(goal => pack[goal.Object].Any(kind => Fits(kind) && !kind.LooksLike(goal))).OrderBy(_ => random.Next()).Take(twins);
        foreach (var goal in withTwin.ToArray())
            if (!Add([pack[goal.Object].Where(kind => !kind.LooksLike(goal))])) return null;
        if (drawn.Count < plan.Missions + twins) return null;
        while (drawn.Count < plan.Kinds)
            if (!Add(pack.Select(item => item.Where(IsNew)))) return null;
        return drawn;
    }

    // An object is drawn first and its colour afterwards, so that those in many colours don't crowd out the others.
    bool Add(IEnumerable<IEnumerable<PropKind>> objects)
    {
        var choices = objects.Select(kinds => kinds.Where(Fits).ToArray()).Where(kinds => kinds.Length > 0).ToArray();
        if (choices.Length == 0) return false;
        var kinds = choices[random.Next(choices.Length)];
        drawn.Add(kinds[random.Next(kinds.Length)]);
        return true;
    }

    bool IsNew(PropKind kind)
    {
        var alike = drawn.Where(other => pools.Class(other) == pools.Class(kind)).ToArray();
        var most = kind.IsGlyph ? 1 : plan.Difficulty == Difficulty.Normal ? 2 : 3;
        return alike.All(other => other.Object != kind.Object)
            && alike.Select(other => other.Object).Distinct().Count() < most
            && (!kind.IsGlyph || drawn.Count(other => other.IsGlyph) < MostGlyphs);
    }

    bool Fits(PropKind kind) =>
        drawn.All(other => pools.Class(other) != pools.Class(kind) || !other.LooksLike(kind))
        && drawn.Count(other => other.Color == kind.Color) < (plan.Kinds + 3) / 4
        && (kind.Size != 'L' || drawn.Count(other => other.Size == 'L') < MostLarge);
}
