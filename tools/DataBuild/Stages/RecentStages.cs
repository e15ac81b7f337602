namespace DataBuild.Stages;

/// <summary>What the player has just had: the goals and the objects of the last three stages.</summary>
sealed class RecentStages
{
    const int Remembered = 3;

    readonly Queue<(PropKind[] Goals, PropKind[] Kinds)> stages = new();

    public IReadOnlySet<PropKind> Goals { get; private set; } = new HashSet<PropKind>();
    public IReadOnlySet<string> Objects { get; private set; } = new HashSet<string>();

    public void Add(IEnumerable<PropKind> goals, IEnumerable<PropKind> kinds)
    {
        stages.Enqueue(([.. goals], [.. kinds]));
        if (stages.Count > Remembered) stages.Dequeue();
        Goals = stages.SelectMany(stage => stage.Goals).ToHashSet();
        Objects = stages.SelectMany(stage => stage.Kinds).Select(kind => kind.Object).ToHashSet();
    }
}
