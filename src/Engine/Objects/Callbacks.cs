/*
 * Keeps the enabled components in one list per repeating callback, plus a queue of those whose
 * start is due. A component enters through Add when it is enabled and leaves through Remove when
 * disabled, and its Slots hold its index in each list. Removal only leaves a null, so indices stay
 * valid during a round; Run closes the gaps afterwards. Run passes over components that haven't
 * started, so RunStarts must come first.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>Where a component stands in the lists of repeating callbacks; -1: not in that list.</summary>
struct CallbackSlots
{
    public int Step, Frame, Late;
    public bool Started;
    /// <summary>
    /// Index 0 is a real place, so a default struct would make Leave clear another component's
    /// entry.
    /// </summary>
    public static CallbackSlots None => new() { Step = -1, Frame = -1, Late = -1 };
}

/// <summary>
/// The running components, by callback, in the order in which they were enabled. A component stands only in the lists of callbacks that
/// its class overrides.
/// </summary>
static class Callbacks
{
    [Flags]
    enum Kinds { None = 0, Step = 1, Frame = 2, Late = 4, Start = 8 }

    sealed class Line
    {
        public readonly List<Component?> Members = [];
        public int Holes;
    }

    static readonly ConcurrentDictionary<Type, Kinds> overridden = new();
    static readonly Line steps = new(), frames = new(), lates = new();
    static readonly List<Component?> due = [];

    /// <summary>How many components run; the dump shows it.</summary>
    public static int Count { get; private set; }

    public static void Add(Component component)
    {
        var kinds = overridden.GetOrAdd(component.GetType(), Overridden);
        Count++;
        if (!component.Slots.Started)
        {
            // Started survives disabling, so a component that is enabled again isn't queued twice;
            // one without OnStart counts as started at once.
            if (kinds.HasFlag(Kinds.Start)) due.Add(component);
            else component.Slots.Started = true;
        }
        if (kinds.HasFlag(Kinds.Step)) component.Slots.Step = Join(steps, component);
        if (kinds.HasFlag(Kinds.Frame)) component.Slots.Frame = Join(frames, component);
        if (kinds.HasFlag(Kinds.Late)) component.Slots.Late = Join(lates, component);
    }

    public static void Remove(Component component)
    {
        Count--;
        Leave(steps, ref component.Slots.Step);
        Leave(frames, ref component.Slots.Frame);
        Leave(lates, ref component.Slots.Late);
        // Disabled before its start: the entry is emptied, and the next Add queues it anew.
        int waiting = component.Slots.Started ? -1 : due.IndexOf(component);
        if (waiting >= 0) due[waiting] = null;
    }

    /// <summary>Runs the start callbacks that are due, also those that become due meanwhile.</summary>
    public static void RunStarts()
    {
        for (int i = 0; i < due.Count; i++)
        {
            if (due[i] is not { } component) continue;
            // Set before the call, so an OnStart that disables and re-enables its own component
            // doesn't queue a second start.
            component.Slots.Started = true;
            component.Start();
        }
        due.Clear();
    }

    /// <summary>
    /// The second lambda must write the same slot that Add fills for this list.
    /// </summary>
    public static void RunSteps() => Run(steps, static c => c.PhysicsStep(), static (Component c, int slot) => c.Slots.Step = slot);
    public static void RunFrames() => Run(frames, static c => c.Update(), static (Component c, int slot) => c.Slots.Frame = slot);
    public static void RunLates() => Run(lates, static c => c.LateUpdate(), static (Component c, int slot) => c.Slots.Late = slot);

    static int Join(Line line, Component component)
    {
        line.Members.Add(component);
        return line.Members.Count - 1;
    }

    static void Leave(Line line, ref int slot)
    {
        if (slot < 0) return;
        line.Members[slot] = null;
        line.Holes++;
        slot = -1;
    }

    static void Run(Line line, Action<Component> callback, Action<Component, int> moveTo)
    {
        var members = line.Members;
        int count = members.Count; // whoever joins during the round starts next frame
        for (int i = 0; i < count; i++)
        {
            if (members[i] is not { } component || !component.Slots.Started) continue;
            // Caught per component, so one failure doesn't cost the others their turn.
            try { callback(component); }
            catch (Exception error) { Log.Exception(error, component); }
        }
        if (line.Holes == 0) return;
        int to = 0;
        // Closes gaps in order and rewrites the slots: [A, null, C] becomes [A, C], and C's slot
        // goes from 2 to 1. It reads the full Count, not count, to keep those that joined during
        // the round.
        for (int i = 0; i < members.Count; i++)
            if (members[i] is { } component)
            {
                members[to] = component;
                moveTo(component, to++);
            }
        members.RemoveRange(to, members.Count - to);
        line.Holes = 0;
    }

    static Kinds Overridden(Type type)
    {
        // Reflection finds the most derived version; if Component itself declares it, nothing
        // overrides it. The names are strings, so renaming a callback there must be repeated here.
        bool Has(string name) => type.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic, [])!.DeclaringType != typeof(Component);
        return (Has("OnPhysicsStep") ? Kinds.Step : 0) | (Has("OnUpdate") ? Kinds.Frame : 0)
            | (Has("OnLateUpdate") ? Kinds.Late : 0) | (Has("OnStart") ? Kinds.Start : 0);
    }
}
