using System.Collections;
using System.Numerics;

namespace Engine;

/// <summary>A moment in a <see cref="Clip"/>, and what happens then with the animated object.</summary>
public sealed record ClipEvent(float Time, Action<SceneObject> Happens)
{
    /// <summary>Calls a component of the animated object.</summary>
    public static ClipEvent Call<T>(float time, Action<T> call) where T : Component => new(time, target => call(target.Get<T>()!));

    /// <summary>What fails in an event stops no animation.</summary>
    internal void Fire(SceneObject target)
    {
        try { Happens(target); }
        catch (Exception error) { Log.Exception(error, target); }
    }
}

/// <summary>
/// An authored movement of a tree of objects: tracks that set something by the time, and events. Written as an initialiser:
/// <c>new Clip("Open", .3f) { Track.Scale("Panel", (0, .8f), (.3f, 1)), ClipEvent.Call&lt;Door&gt;(.3f, door => door.OnOpened()) }</c>.
/// </summary>
public sealed class Clip(string name, float length, bool loops = false) : IEnumerable
{
    readonly List<Track> tracks = [];
    readonly List<ClipEvent> events = [];

    public string Name { get; } = name;
    public float Length { get; } = length;
    public bool Loops { get; } = loops;
    public IReadOnlyList<ClipEvent> Events => events;

    public void Add(Track track) => tracks.Add(track);

    public void Add(ClipEvent moment)
    {
        events.Add(moment);
        events.Sort((a, b) => a.Time.CompareTo(b.Time));
    }

    /// <summary>Finds the objects that the tracks move, in their order. A track without one moves nothing.</summary>
    internal SceneObject?[] Bind(SceneObject root) => [.. tracks.Select(track => track.Path.Length == 0 ? root : root.Find(track.Path))];

    /// <summary>Puts the bound objects into their state at a time of the clip.</summary>
    internal void Pose(SceneObject?[] targets, float time)
    {
        for (int i = 0; i < targets.Length; i++)
            if (targets[i]) tracks[i].Apply(targets[i]!, time);
    }

    IEnumerator IEnumerable.GetEnumerator() => tracks.GetEnumerator();
}

/// <summary>One thing that a clip moves: the object at a path, and what happens to it at a time.</summary>
public sealed record Track(string Path, Action<SceneObject, float> Apply)
{
    public static Track Scale(string path, params (float Time, float Value)[] points)
    {
        var curve = Curve.Through(points);
        return new(path, (target, time) => target.Transform.LocalScale = new(curve.At(time)));
    }

    public static Track Turn(string path, params (float Time, float Degrees)[] points)
    {
        var curve = Curve.Through(points);
        return new(path, (target, time) => target.Transform.LocalAngles = new(0, 0, curve.At(time)));
    }

    public static Track Move(string path, params (float Time, Vector3 Place)[] points)
    {
        var x = Curve.Through(Array.ConvertAll(points, point => (point.Time, point.Place.X)));
        var y = Curve.Through(Array.ConvertAll(points, point => (point.Time, point.Place.Y)));
        var z = Curve.Through(Array.ConvertAll(points, point => (point.Time, point.Place.Z)));
        return new(path, (target, time) => target.Transform.LocalPosition = new(x.At(time), y.At(time), z.At(time)));
    }

    /// <summary>Switches the object on from one time to another.</summary>
    public static Track Show(string path, float from, float to = float.MaxValue) =>
        new(path, (target, time) => target.Active = time >= from && time < to);
}
