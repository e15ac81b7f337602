using System.Numerics;

namespace Engine;

/// <summary>
/// Fingers and the mouse, seen frame by frame. However quick a tap is, it begins in one frame and ends in a later one. Scripts and tests press
/// through <see cref="Press"/>, the same way the window does.
/// </summary>
public static class Touches
{
    internal enum Act { Press, Move, Release, Cancel }

    readonly record struct Event(int Id, Act Act, Vector2 Position, double Moment);

    static readonly List<Event> waiting = [];
    static readonly List<Touch> current = [];

    /// <summary>
    /// All fingers of this frame, those included that were lifted in it. One that also moved before that, and is down again already, stands here twice.
    /// </summary>
    public static IReadOnlyList<Touch> Current => current;

    /// <summary>Whether the first finger, or the mouse button, went down in this frame; also when the interface takes the press.</summary>
    public static bool PrimaryBegan => current.Count > 0 && current[0].Phase == TouchPhase.Began;

    /// <summary>Something that happened before a moment by the clock still waits for its frame.</summary>
    public static bool AreLate(double moment) => waiting.Exists(happened => happened.Moment < moment);

    public static void Press(int id, Vector2 position) => Note(id, Act.Press, position, Time.Clock.Seconds);
    public static void Move(int id, Vector2 position) => Note(id, Act.Move, position, Time.Clock.Seconds);
    public static void Release(int id, Vector2 position) => Note(id, Act.Release, position, Time.Clock.Seconds);
    public static void Cancel(int id) => Note(id, Act.Cancel, default, Time.Clock.Seconds);

    /// <param name="moment">By the clock, when it is already past.</param>
    internal static void Note(int id, Act act, Vector2 position, double moment) => waiting.Add(new(id, act, position, moment));

    /// <summary>
    /// Takes over what has happened since the last frame, one change of phase for each finger: two when it is down again already, or the clicks of a
    /// moving hand would pile up on a slow machine.
    /// </summary>
    internal static void Advance()
    {
        current.RemoveAll(static touch => touch.IsOver || touch.IsPast);
        for (int i = 0; i < current.Count; i++) current[i] = current[i] with { Phase = TouchPhase.Stationary, Delta = default };

        int kept = 0;
        for (int i = 0; i < waiting.Count; i++)
        {
            var next = waiting[i];
            // What a finger did later has to wait along.
            bool waits = false;
            for (int j = 0; j < kept; j++) waits |= waiting[j].Id == next.Id;
            if (waits || !Take(next)) waiting[kept++] = next;
        }
        waiting.RemoveRange(kept, waiting.Count - kept);
    }

    /// <summary>False when the event has to wait for the next frame.</summary>
    static bool Take(in Event happened)
    {
        int id = happened.Id, at = current.FindLastIndex(touch => touch.Id == id);
        if (happened.Act == Act.Press)
        {
            if (at >= 0) return !current[at].IsOver;
            current.Add(new(id, TouchPhase.Began, happened.Position, default, happened.Position, happened.Moment));
            return true;
        }
        if (at < 0) return true;
        var touch = current[at];
        if (touch.Phase == TouchPhase.Began || touch.IsOver) return false;
        if (touch.Phase == TouchPhase.Moved && happened.Act != Act.Move)
        {
            if (!waiting.Exists(later => later.Id == id && later.Act == Act.Press)) return false;
            current.Insert(at++, touch with { IsPast = true });
            touch = touch with { Delta = default };
        }
        var position = happened.Act == Act.Cancel ? touch.Position : happened.Position;
        if (happened.Act == Act.Move && position == touch.Position) return true;
        current[at] = touch with
        {
            Phase = happened.Act switch { Act.Move => TouchPhase.Moved, Act.Release => TouchPhase.Ended, _ => TouchPhase.Cancelled },
            Position = position,
            Delta = touch.Delta + position - touch.Position,
            Moment = happened.Moment,
        };
        return true;
    }

    internal static void Reset()
    {
        waiting.Clear();
        current.Clear();
    }
}
