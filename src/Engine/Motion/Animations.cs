namespace Engine;

/// <summary>The animators, timelines and particles that run, in the order in which they were enabled.</summary>
static class Animations
{
    static readonly List<Component?> running = [];

    public static void Add(Component player) => running.Add(player);
    public static void Remove(Component player) => running[running.IndexOf(player)] = null;

    public static void Advance()
    {
        int count = running.Count;
        for (int i = 0; i < count; i++)
            try
            {
                switch (running[i])
                {
                    case Animator animator: animator.Advance(); break;
                    case Timeline timeline: timeline.Advance(); break;
                    case ParticleSystem particles: particles.Advance(); break;
                    case Trail trail: trail.Advance(); break;
                }
            }
            catch (Exception error) { Log.Exception(error, running[i]); }
        running.RemoveAll(static player => player == null);
    }

    public static void Reset() => running.Clear();
}
