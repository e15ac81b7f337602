using System.Numerics;

namespace Engine;

/// <summary>Looks along its forward axis and draws what it sees, on the screen or into a texture.</summary>
public sealed class Camera : Component
{
    const float UsualShape = 9 / 16f;

    /// <summary>All running cameras, in no order.</summary>
    internal static List<Camera> Running { get; } = [];

    /// <summary>Degrees from the lower to the upper edge of a 9:16 picture. A taller one sees more, so that the width stays the same.</summary>
    public float FieldOfView { get; set; } = 60;

    /// <summary>Half the height that a 9:16 picture shows in parallel view; null for perspective.</summary>
    public float? OrthographicSize { get; set; }

    public float Near { get; set; } = .1f;
    public float Far { get; set; } = 1000;

    /// <summary>How much of the whole picture it draws: shares of width and height, around the middle. Its target is that much smaller.</summary>
    public Vector2 Part { get; set; } = Vector2.One;

    /// <summary>The <see cref="Layers.Mask">layers</see> it draws.</summary>
    public uint Mask { get; set; } = uint.MaxValue;

    public Clearing Clearing { get; set; }
    public Colour Background { get; set; } = Colour.Black;

    /// <summary>Cameras with a higher depth draw later, over the others.</summary>
    public float Depth { get; set; }

    /// <summary>Where the picture goes; null: to the screen.</summary>
    public RenderTexture? Target { get; set; }

    /// <summary>The light on what it sees. Cameras that share one share its shadows too.</summary>
    public Lighting Lighting { get; set; } = new();

    public bool Sees(int layer) => (Mask >> layer & 1) != 0;

    /// <summary>Draws at once, whether the camera runs or not; for pictures that are needed within a call.</summary>
    public void Draw()
    {
        if (Host.HasWindow) Picture.DrawAlone(this);
    }

    // ---- between the world and the screen -------------------------------------------------------------------------

    /// <summary>Size of its picture in pixels.</summary>
    public Vector2 Size => Target?.Size ?? Screen.Area.Size;

    /// <summary>From the world to the camera's own axes: x right, y up, z away from it.</summary>
    public Matrix4x4 View =>
        Matrix4x4.CreateTranslation(-Transform.Position) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Transform.Rotation));

    /// <summary>
    /// From the camera's axes to the clip space of OpenGL. This is the one place where the world, whose z runs away from the viewer, meets the
    /// graphics card.
    /// </summary>
    public Matrix4x4 Projection
    {
        get
        {
            var whole = Size / Part;
            float shape = whole.X / whole.Y, taller = MathF.Max(UsualShape / shape, 1);
            if (OrthographicSize is { } half) return Parallel(half * taller * shape * Part.X, half * taller * Part.Y, Near, Far);
            float slope = MathF.Tan(FieldOfView * MathF.PI / 360) * taller;
            return new(1 / (slope * shape * Part.X), 0, 0, 0, 0, 1 / (slope * Part.Y), 0, 0, 0, 0, (Far + Near) / (Far - Near), 1, 0, 0, -2 * Far * Near / (Far - Near), 0);
        }
    }

    internal static Matrix4x4 Parallel(float halfWidth, float halfHeight, float near, float far) =>
        new(1 / halfWidth, 0, 0, 0, 0, 1 / halfHeight, 0, 0, 0, 0, 2 / (far - near), 0, 0, 0, -(far + near) / (far - near), 1);

    /// <summary>
    /// The pixel that shows a point of the world, from the picture's bottom left, and in z how far before the camera it lies. Behind the camera z is
    /// negative, and x and y still lie on the side where the point is.
    /// </summary>
    public Vector3 ToScreen(Vector3 world)
    {
        var seen = Vector3.Transform(world, View);
        var clip = Vector4.Transform(new Vector4(seen, 1), Projection);
        float w = MathF.Max(MathF.Abs(clip.W), 1e-6f);
        return new((clip.X / w + 1) / 2 * Size.X, (clip.Y / w + 1) / 2 * Size.Y, seen.Z);
    }

    /// <summary>The point that lies at a pixel, this far before the camera.</summary>
    public Vector3 ToWorld(Vector2 pixel, float distance)
    {
        var clip = pixel / Size * 2 - Vector2.One;
        var projection = Projection;
        float spread = OrthographicSize == null ? distance : 1;
        Vector3 seen = new(clip.X / projection.M11 * spread, clip.Y / projection.M22 * spread, distance);
        return Vector3.Transform(seen, Transform.Rotation) + Transform.Position;
    }

    /// <summary>The line of sight through a pixel.</summary>
    public Ray ToRay(Vector2 pixel)
    {
        Vector3 near = ToWorld(pixel, Near), far = ToWorld(pixel, Near + 1);
        return new(near, Vector3.Normalize(far - near));
    }

    // Kept from frame to frame, because they change only when something moves.
    internal SolidList Solids { get; } = new();
    internal SolidPainter.Sight LastSight { get; set; }
    internal QuadBatch.Memory LastQuads { get; } = new();
    internal KeptPicture Kept { get; } = new();
    internal NearnessPicture? NearnessPicture { get; set; }

    protected override void OnEnable() => Running.Add(this);
    protected override void OnDisable() => Running.Remove(this);

    protected override void OnDestroy()
    {
        Solids.Dispose();
        NearnessPicture?.Dispose();
        Kept.Dispose();
    }
}
