namespace Engine;

/// <summary>What kind of switch a state machine listens to.</summary>
public enum ParameterKind { Trigger, Flag, Number }

/// <summary>The named states of an <see cref="Animator"/>, and the triggers that lead from one to the next.</summary>
public sealed class AnimatorController
{
    readonly Dictionary<string, Clip> states = [];
    readonly List<(string? From, string Trigger, string To)> ways = [];
    readonly Dictionary<string, string> followers = [];

    /// <summary>The first state given is the one to begin with.</summary>
    public AnimatorController(params ReadOnlySpan<Clip> clips)
    {
        foreach (var clip in clips) states.Add(clip.Name, clip);
        First = clips.Length > 0 ? clips[0].Name : null;
    }

    public string? First { get; }

    /// <summary>A trigger that leads to a state, from one other or from any.</summary>
    public AnimatorController On(string trigger, string to, string? from = null)
    {
        ways.Add((from, trigger, to));
        return this;
    }

    /// <summary>What follows by itself when a state has ended.</summary>
    public AnimatorController After(string state, string next)
    {
        followers[state] = next;
        return this;
    }

    public IEnumerable<(string Name, ParameterKind Kind)> Parameters => ways.Select(way => (way.Trigger, ParameterKind.Trigger)).Distinct();

    internal Clip? State(string name) => states.GetValueOrDefault(name);
    internal string? Follower(string state) => followers.GetValueOrDefault(state);

    internal string? Way(string? from, HashSet<string> triggers)
    {
        foreach (var (start, trigger, to) in ways)
            if ((start == null || start == from) && triggers.Remove(trigger)) return to;
        return null;
    }
}

/// <summary>
/// Plays the states of a controller on its object's tree. Events of a clip always fire, also when one long frame skips past them and at the
/// very end: code waits for them.
/// </summary>
public sealed class Animator : Component
{
    readonly HashSet<string> triggers = [];
    AnimatorController controller;
    string? state;
    Clip? clip;
    SceneObject?[] targets = [];
    float time;
    int nextEvent, plays;

    public Animator(AnimatorController controller) => this.controller = controller;

    /// <summary>Goes on while the game's time stands still.</summary>
    public bool IsReal { get; init; }

    public float Speed { get; set; } = 1;

    /// <summary>Exchanged at run time, it starts again with its first state.</summary>
    public AnimatorController Controller
    {
        get => controller;
        set
        {
            controller = value;
            triggers.Clear();
            if (controller.First is { } first) Play(first);
        }
    }

    public string? State => state;
    public string? ClipName => clip?.Name;

    /// <summary>The share of the current state that has been played; it stays at 1 when the state has ended.</summary>
    public float Progress => clip is { Length: > 0 } ? time / clip.Length : 1;

    public bool IsPlaying => clip != null && (clip.Loops || time < clip.Length);

    /// <summary>Starts a state from a given part of its length.</summary>
    public void Play(string name, float from = 0)
    {
        if (controller.State(name) is not { } next)
        {
            Log.Error($"There is no animation state \"{name}\".", this);
            return;
        }
        (state, clip, time) = (name, next, from * next.Length);
        plays++;
        nextEvent = 0;
        while (nextEvent < clip.Events.Count && from > 0 && clip.Events[nextEvent].Time < time) nextEvent++;
        targets = clip.Bind(Object);
        clip.Pose(targets, time);
    }

    public void SetTrigger(string name) => triggers.Add(name);
    public void ResetTrigger(string name) => triggers.Remove(name);

    protected override void OnEnable()
    {
        Animations.Add(this);
        if (clip == null && controller.First is { } first) Play(first);
    }

    protected override void OnDisable() => Animations.Remove(this);

    internal void Advance()
    {
        if (controller.Way(state, triggers) is { } way) Play(way);
        if (clip == null || !IsPlaying && nextEvent >= clip.Events.Count && controller.Follower(state!) == null) return;
        float left = (IsReal ? Time.RealDelta : Time.Delta) * Speed;
        while (left > 0 && clip is { } current)
        {
            int play = plays;
            float step = MathF.Min(left, current.Length - time);
            time += step;
            left -= step;
            bool ended = time >= current.Length;
            current.Pose(targets, time);
            FireUpTo(current, ended ? float.MaxValue : time);
            if (play != plays || !ended) return; // an event has started a state, or time is used up
            if (current.Loops && current.Length > 0) (time, nextEvent) = (0, 0);
            else if (controller.Follower(state!) is { } next) Play(next);
            else return;
        }
    }

    void FireUpTo(Clip current, float end)
    {
        for (int play = plays; play == plays && nextEvent < current.Events.Count && current.Events[nextEvent].Time <= end;)
            current.Events[nextEvent++].Fire(Object);
    }
}
