namespace Engine;

/// <summary>The animators and timelines that run, in the order in which they were enabled.</summary>
static class Animations
{
    static readonly List<Component?> running = [];

    public static void Add(Component player) => running.Add(player);
    public static void Remove(Component player) => running[running.IndexOf(player)] = null;

    public static void Advance()
    {
        int count = running.Count;
        for (int i = 0; i < count; i++)
            if (running[i] is Animator animator) animator.Advance();
            else if (running[i] is Timeline timeline) timeline.Advance();
        running.RemoveAll(static player => player == null);
    }

    public static void Reset() => running.Clear();
}
