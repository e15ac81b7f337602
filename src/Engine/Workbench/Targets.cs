using System.Numerics;

namespace Engine;

/// <summary>A thing that a script can tap: its pixel, and whether a tap there really reaches it.</summary>
public readonly record struct Target(Vector2 Pixel, bool IsReachable);

/// <summary>Finds things to tap by name: widgets by their name or path, and what the game adds.</summary>
public static class Targets
{
    static readonly List<Func<string, Target?>> finders = [FindWidget];

    /// <summary>Adds a way to find something by name, asked before the earlier ones.</summary>
    public static void Add(Func<string, Target?> finder) => finders.Insert(0, finder);

    public static Target? Find(string name)
    {
        foreach (var finder in finders)
            if (finder(name) is { } target) return target;
        return null;
    }

    static Target? FindWidget(string name)
    {
        if (Scenes.FindObject(name) is not { Transform: UIRect rect } widget) return null;
        var centre = rect.WorldCentre;
        var pixel = new Vector2(centre.X, centre.Y);
        var hit = Pointer.HitAt(pixel);
        for (var at = hit; at != null; at = at.Parent)
            if (at == widget) return new(pixel, true);
        // A picture without a control of its own counts when the control around it gets the tap.
        return new(pixel, Pointer.Control<ITouchTarget>(widget) is { } control && Pointer.Control<ITouchTarget>(hit) == control);
    }
}
