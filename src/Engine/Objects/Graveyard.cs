namespace Engine;

/// <summary>Objects that end with the frame. Emptied twice: before drawing, and after the frame's last callbacks.</summary>
static class Graveyard
{
    static readonly List<LiveObject> marked = [];

    public static void Mark(LiveObject handle)
    {
        if (!handle.IsGone) marked.Add(handle);
    }

    public static void Empty()
    {
        // Destruction callbacks may mark more; those go in the same sweep.
        for (int i = 0; i < marked.Count; i++)
            if (marked[i]) marked[i].DestroyNow();
        marked.Clear();
    }
}
