using System.Numerics;

namespace Engine;

/// <summary>A thing that a script can tap: its pixel, and whether a tap there really reaches it.</summary>
public readonly record struct Target(Vector2 Pixel, bool IsReachable);

/// <summary>
/// Finds things to tap by name: what the game adds, controls by what the code calls them (<see cref="CodeNames"/>), widgets by their name or path, or
/// by what stands on them.
/// </summary>
public static class Targets
{
    static readonly List<Func<string, Target?>> finders = [CodeNames.Find, FindWidget];

    /// <summary>Adds a way to find something by name, asked before the earlier ones.</summary>
    public static void Add(Func<string, Target?> finder) => finders.Insert(0, finder);

    public static Target? Find(string name)
    {
        foreach (var finder in finders)
            if (finder(name) is { } target) return target;
        return null;
    }

    static Target? FindWidget(string name) =>
        Best(Scenes.FindObjects(name)) ?? Best(Scenes.FindAll<Label>().Where(label => label.Text == name).Select(label => label.Object));

    /// <summary>Of several widgets one that a tap reaches, then the topmost. What only fades away, on a canvas without touches, is none.</summary>
    internal static Target? Best(IEnumerable<SceneObject> widgets) => (
        from widget in widgets
        where widget is { IsActive: true, Transform: UIRect }
        let canvas = widget.GetAbove<Canvas>()
        where canvas is { TakesTouches: true }
        let target = On(widget)
        orderby target.IsReachable descending, Pointer.Height(canvas) descending, target.Pixel.Y descending, target.Pixel.X
        select (Target?)target).FirstOrDefault();

    /// <summary>The middle of a widget, or when something else lies there a place where it is free.</summary>
    internal static Target On(SceneObject widget)
    {
        var rect = (UIRect)widget.Transform;
        foreach (var share in spots)
            if (Pixel(share) is var pixel && Reaches(widget, pixel)) return new(pixel, true);
        return new(Pixel(new(.5f)), false);

        Vector2 Pixel(Vector2 share)
        {
            var place = rect.ToWorld(new(rect.Rect.Min + rect.Size * share, 0));
            return new(place.X, place.Y);
        }
    }

    /// <summary>The middle, then places around it.</summary>
    static readonly Vector2[] spots =
    [
        .. from x in Enumerable.Range(1, 9)
           from y in Enumerable.Range(1, 9)
           let at = new Vector2(x, y) / 10
           orderby Vector2.Distance(at, new(.5f))
           select at,
    ];

    static bool Reaches(SceneObject widget, Vector2 pixel)
    {
        var hit = Pointer.HitAt(pixel);
        for (var at = hit; at != null; at = at.Parent)
            if (at == widget) return true;
        // A picture without a control of its own counts when the control around it gets the tap.
        return Pointer.Control<ITouchTarget>(widget) is { } control && Pointer.Control<ITouchTarget>(hit) == control;
    }
}
