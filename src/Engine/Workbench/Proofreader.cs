using System.Numerics;

namespace Engine;

/// <summary>
/// Looks over all texts on the screen as a player would, and says what keeps them from being read: whatever the language, the letters and the shape of
/// the window. It needs no window itself.
/// </summary>
public static class Proofreader
{
    /// <summary>Below this height, in canvas units, letters are a strain.</summary>
    const float LeastSize = 20;

    /// <summary>Lines are set with air around them, which may touch others: a share of the size, above and below.</summary>
    const float Air = .2f;

    /// <summary>Widths are sums of many small numbers.</summary>
    const float Rounding = .5f;

    /// <summary>A text as it is seen.</summary>
    /// <param name="Area">What it covers, in pixels; nothing where it has been scrolled away.</param>
    /// <param name="Layer">The canvas or the scrolled window that it stands in: each has its own depth.</param>
    readonly record struct Print(Label Label, Rect Area, SceneObject Layer);

    /// <summary>One sentence for each fault; nothing when all is well.</summary>
    public static IEnumerable<string> Read()
    {
        var prints = Scenes.FindAll<Label>().Select(See).OfType<Print>().ToArray();
        return prints.SelectMany(print => Faults(print).Select(fault => $"\"{print.Label.Text}\" ({Place(print.Label)}) {fault}"))
            .Concat(Overlaps(prints));
    }

    static IEnumerable<string> Faults(Print print)
    {
        var (set, room) = (print.Label.Shown, print.Label.Rect.Size);
        if (room.X > 0 && set.Size.X > room.X + Rounding) yield return $"is {set.Size.X:0} wide and has room for {room.X:0}";
        if (room.Y > 0 && print.Label.Wraps && set.Size.Y > room.Y + Rounding) yield return $"is {set.Size.Y:0} high and has room for {room.Y:0}";
        if (set.IsTorn) yield return "has a word that no line can hold";
        if (set.Letters.Where(letter => !letter.Font.Has(letter.Code)).Select(letter => char.ConvertFromUtf32(letter.Code)).FirstOrDefault() is { } missing)
            yield return $"has a letter without a picture, {missing}";
        if (print.Label.Object.GetAbove<Canvas>()!.Root.Mode == CanvasMode.World) yield break;
        float size = set.Look.Size * print.Label.Transform.Scale.Y / Canvas.PixelsPerUnit;
        if (size < LeastSize - Rounding) yield return $"is only {size:0.#} high";
        Rect screen = new(0, 0, Screen.Width, Screen.Height);
        if (print.Area is { Width: > 0, Height: > 0 } && print.Area.Cut(screen).Size != print.Area.Size) yield return "leaves the screen";
    }

    static IEnumerable<string> Overlaps(Print[] prints) =>
        from i in Enumerable.Range(0, prints.Length)
        from j in Enumerable.Range(i + 1, prints.Length - i - 1)
        let a = prints[i]
        let b = prints[j]
        where a.Layer == b.Layer && a.Area.Cut(b.Area) is { Width: > 1, Height: > 1 } && !Covers(b.Label, a.Label)
        select $"\"{a.Label.Text}\" ({Place(a.Label)}) and \"{b.Label.Text}\" ({Place(b.Label)}) lie on each other";

    /// <summary>Null for what nobody sees, faded or shrunk to nothing.</summary>
    static Print? See(Label label)
    {
        if (label.Text.Length == 0 || label.Alpha <= 0 || label.Transform.Scale.X <= 0 || label.Object.GetAbove<Canvas>() is not { IsShown: true }) return null;
        var area = Cover(label);
        SceneObject? layer = null;
        for (var above = label.Object; above != null; above = above.Parent)
        {
            if (above.Get<CanvasGroup>() is { IsRunning: true, Alpha: <= 0 }) return null;
            bool isMask = above != label.Object && above.Get<Mask>() is { IsRunning: true };
            if (isMask) area = area.Cut(((UIRect)above.Transform).WorldRect);
            if (isMask || above.Get<Canvas>() is { IsSeparate: true }) layer ??= above;
        }
        return new(label, area, layer!);
    }

    /// <summary>Whether a text stands on a picture of its own, which lies over the other text and what that stands on.</summary>
    static bool Covers(Label upper, Label lower)
    {
        var around = Around(lower).ToHashSet();
        return Around(upper).TakeWhile(widget => !around.Contains(widget)).Any(widget => widget.Get<Image>() is { IsRunning: true, Alpha: > 0 });

        static IEnumerable<SceneObject> Around(Label label)
        {
            for (var at = label.Object; at != null; at = at.Parent) yield return at;
        }
    }

    static Rect Cover(Label label)
    {
        var (set, corner) = (label.Shown, label.TopLeft);
        float air = Air * set.Look.Size;
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var (x, y) in ((float, float)[])[(0, -air), (set.Size.X, -air), (0, air - set.Size.Y), (set.Size.X, air - set.Size.Y)])
        {
            var place = label.Rect.ToWorld(new(corner + new Vector2(x, y), 0));
            (low, high) = (Vector3.Min(low, place), Vector3.Max(high, place));
        }
        return Rect.Between(new(low.X, low.Y), new(high.X, high.Y));
    }

    /// <summary>The named things that the text stands in, from the outside in.</summary>
    static string Place(Label label)
    {
        List<string> names = [];
        for (var at = label.Object; at != null; at = at.Parent)
            if (at.Name is not ("Words" or "Widget" or "Face")) names.Insert(0, at.Name);
        return string.Join('/', names);
    }
}
