using System.Numerics;

namespace Engine;

/// <summary>A ribbon that a moving object leaves behind, in the world or on a canvas.</summary>
public sealed class Trail : Renderer, ICanvasPart
{
    record struct Point(Vector3 Place, double Time);

    readonly List<Point> points = [];

    /// <summary>How long each piece of the ribbon stays.</summary>
    public float Seconds { get; set; } = .5f;

    /// <summary>The trail's width at the object, in the object's units. It runs out to a point.</summary>
    public float Width { get; set; } = .3f;

    public Colour Colour { get; set; } = Colour.White;
    public Texture Texture { get; set; } = Texture.White;
    public bool IsGlowing { get; set; }

    /// <summary>Goes on while the game's time stands still.</summary>
    public bool IsReal { get; set; }

    public void Clear() => points.Clear();

    public override Bounds Bounds
    {
        get
        {
            var at = Transform.Position;
            Bounds bounds = new(at, at);
            foreach (var point in points) bounds = bounds.Join(new(point.Place, point.Place));
            return bounds;
        }
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Animations.Add(this);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Animations.Remove(this);
        Clear();
    }

    double Now => IsReal ? Time.Real : Time.Scaled;

    internal void Advance()
    {
        var place = Transform.Position;
        if (points.Count == 0 || Vector3.DistanceSquared(points[^1].Place, place) > 1e-6f) points.Add(new(place, Now));
        double oldest = Now - Seconds;
        int old = 0;
        while (old + 1 < points.Count && points[old + 1].Time <= oldest) old++;
        points.RemoveRange(0, old);
        // Cut between two points, or a fast object's ribbon would end bluntly.
        if (points is [var end, var next, ..] && end.Time < oldest)
            points[0] = new(Vector3.Lerp(end.Place, next.Place, (float)((oldest - end.Time) / (next.Time - end.Time))), oldest);
    }

    private protected override bool IsSeenBy(Camera camera) =>
        points.Count > 1 && base.IsSeenBy(camera) && Object.GetAbove<Canvas>() == null;

    private protected override void Draw(QuadBatch batch) => Draw(batch, batch.Camera!.Transform.Forward, 1);

    void ICanvasPart.Draw(QuadBatch batch, float opacity) => Draw(batch, Transform.Forward, opacity);

    void Draw(QuadBatch batch, Vector3 sight, float opacity)
    {
        float width = Width * Transform.Scale.Y / 2;
        QuadCorner left = default, right = default;
        for (int i = 0; i < points.Count; i++)
        {
            var way = points[Math.Min(i + 1, points.Count - 1)].Place - points[Math.Max(i - 1, 0)].Place;
            var across = Vector3.Cross(way, sight);
            float length = across.Length(), rest = Math.Clamp(1 - (float)(Now - points[i].Time) / Seconds, 0, 1);
            if (length > 0) across *= width * rest / length;
            var tint = Colour.Faded(rest * opacity);
            QuadCorner nextLeft = new(points[i].Place - across, new(0, rest), tint),
                nextRight = new(points[i].Place + across, new(1, rest), tint);
            if (i > 0) batch.Draw(Texture, left, nextLeft, nextRight, right, IsGlowing);
            (left, right) = (nextLeft, nextRight);
        }
    }
}
