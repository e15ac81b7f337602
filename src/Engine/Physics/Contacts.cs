using Jitter2.Dynamics;

namespace Engine;

/// <summary>Who touches whom, told to the components that asked.</summary>
static class Contacts
{
    static readonly List<(Collider, Collider)> begun = [], ended = [], open = [];
    static readonly List<Collider> found = [], unsure = [];

    public static void Watch(RigidBody body)
    {
        body.BeginCollide += arbiter => Note(arbiter, begun);
        body.EndCollide += arbiter => Note(arbiter, ended);
    }

    static void Note(Arbiter arbiter, List<(Collider, Collider)> into)
    {
        ref var key = ref arbiter.Handle.Data.Key;
        if (Physics.Colliders.TryGetValue(key.Key1, out var one) && Physics.Colliders.TryGetValue(key.Key2, out var other)) into.Add((one, other));
    }

    /// <summary>Tells what the step has brought.</summary>
    public static void Report()
    {
        foreach (var (one, other) in ended) End(one, other);
        ended.Clear();
        foreach (var (one, other) in begun) Begin(one, other);
        for (int i = 0; i < unsure.Count; i++) EndWhere(unsure[i], static (one, other) => !begun.Contains((one, other)) && !begun.Contains((other, one)));
        unsure.Clear();
        begun.Clear();
        for (int i = 0; i < Physics.Triggers.Count; i++) Look(Physics.Triggers[i]);
        for (int i = 0; i < open.Count; i++)
        {
            var (one, other) = open[i];
            Tell(one, other, Moment.Stay);
            Tell(other, one, Moment.Stay);
        }
    }

    public static void EndAll(Collider collider)
    {
        while (collider.Touching.Count > 0) End(collider, collider.Touching[^1]);
    }

    /// <summary>Things that only code moves don't touch each other: the world drops such contacts without a word.</summary>
    public static void EndUnpushed(Collider collider) => EndWhere(collider, static (_, other) => other.Body is not { IsKinematic: false });

    /// <summary>The body's shape is a new one: contacts that don't begin again in the next step are over.</summary>
    public static void Check(Collider collider) => unsure.Add(collider);

    /// <summary>Ends the contacts of two solid colliders for which this holds.</summary>
    static void EndWhere(Collider collider, Func<Collider, Collider, bool> isOver)
    {
        foreach (var other in collider.Touching.ToArray())
            if (!collider.IsTrigger && !other.IsTrigger && isOver(collider, other)) End(collider, other);
    }

    /// <summary>What a trigger overlaps now: also things that sleep or that code moves.</summary>
    static void Look(Collider trigger)
    {
        found.Clear();
        Physics.OverlapInStep(trigger, found);
        for (int i = trigger.Touching.Count - 1; i >= 0 && i < trigger.Touching.Count; i--)
            if (!found.Contains(trigger.Touching[i])) End(trigger, trigger.Touching[i]);
        foreach (var other in found)
            if (!trigger.Touching.Contains(other)) Begin(trigger, other);
    }

    static void Begin(Collider one, Collider other)
    {
        // Something may have been switched off by a callback before its contact was told.
        if (one.Touching.Contains(other) || !one.IsRunning || !other.IsRunning) return;
        one.Touching.Add(other);
        other.Touching.Add(one);
        one.FindListeners();
        other.FindListeners();
        if (one.Listeners.Count + other.Listeners.Count == 0) return;
        open.Add((one, other));
        Tell(one, other, Moment.Begin);
        Tell(other, one, Moment.Begin);
    }

    static void End(Collider one, Collider other)
    {
        if (!one.Touching.Remove(other)) return;
        other.Touching.Remove(one);
        if (!open.Remove((one, other)) && !open.Remove((other, one))) return;
        Tell(one, other, Moment.End);
        Tell(other, one, Moment.End);
    }

    enum Moment { Begin, Stay, End }

    static void Tell(Collider one, Collider other, Moment moment)
    {
        for (int i = 0; i < one.Listeners.Count; i++)
        {
            var listener = one.Listeners[i];
            if (listener is Component { IsRunning: false } && moment != Moment.End) continue;
            var contact = new Contact(one, other);
            try
            {
                if (moment == Moment.Begin) listener.OnContactBegin(contact);
                else if (moment == Moment.Stay) listener.OnContactStay(contact);
                else listener.OnContactEnd(contact);
            }
            catch (Exception error) { Log.Exception(error, listener); }
        }
    }

    public static void Reset()
    {
        begun.Clear();
        ended.Clear();
        open.Clear();
        unsure.Clear();
    }
}
