using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Draws textured quads: sprites, particles, interface. Quads are collected and go to the graphics card together; only a change of picture, clip,
/// mask or space starts a new draw call.
/// </summary>
public sealed unsafe class QuadBatch
{
    const int PageQuads = 4096, Pages = 8;

    /// <summary>Quads that are drawn in one go.</summary>
    internal record struct Run(Texture Texture, Rect Clip, int Mask, bool InPixels, bool IsGrey, int Quads);

    /// <summary>What was collected last time.</summary>
    internal sealed class Memory
    {
        readonly List<Run> runs = [];
        QuadCorner[] corners = [];
        bool isWhole;

        /// <summary>Takes what is there now. Answers whether it is the same.</summary>
        /// <param name="isAll">Whether that is everything: what was sent earlier is gone.</param>
        public bool Take(ReadOnlySpan<Run> newRuns, ReadOnlySpan<QuadCorner> newCorners, bool isAll)
        {
            bool same = isAll && isWhole && newRuns.SequenceEqual(CollectionsMarshal.AsSpan(runs)) && newCorners.SequenceEqual(corners.AsSpan(0, newCorners.Length));
            isWhole = isAll;
            if (same) return true;
            runs.Clear();
            runs.AddRange(newRuns);
            if (corners.Length < newCorners.Length) corners = new QuadCorner[newCorners.Length * 2];
            newCorners.CopyTo(corners);
            return false;
        }
    }

    readonly QuadCorner[] corners = new QuadCorner[PageQuads * 4];
    readonly List<Run> runs = [];
    readonly List<QuadMask> masks = [];
    readonly (uint Array, uint Buffer)[] pages = new (uint, uint)[Pages];
    readonly ShaderProgram plain = new("Quad", "Quad"), masked = new("Quad", "Quad", "MASKED");
    int quads, page, written, mask = -1;
    Rect view, clip;
    Matrix4x4 worldToClip, pixelsToClip;
    Action? beneath;

    /// <summary>The camera that is drawing; null while the overlay canvases are drawn.</summary>
    public Camera? Camera { get; private set; }

    /// <summary>
    /// Whether positions are pixels of the view, from its bottom left, and lie over everything. Otherwise they are places in the world, hidden by the
    /// solid things before them. Each <see cref="ISorted"/> finds this set to false by a camera and to true by the overlay.
    /// </summary>
    public bool InPixels { get; set; }

    /// <summary>Quads lose their colours and keep their brightness.</summary>
    public bool IsGrey { get; set; }

    /// <summary>Draw calls so far.</summary>
    internal int Calls { get; private set; }

    /// <summary>Size of the picture that is being drawn, in pixels.</summary>
    public Vector2 ViewSize => view.Size;

    /// <summary>Quads are cut to this part of the view, in pixels from its bottom left. Null: all of it.</summary>
    public Rect? Clip
    {
        get => clip == view ? null : clip with { X = clip.X - view.X, Y = clip.Y - view.Y };
        set => clip = value is { } part ? (part with { X = part.X + view.X, Y = part.Y + view.Y }).Cut(view) : view;
    }

    /// <summary>Quads are seen only through this picture. Masks don't add up: put a clip around the outer one.</summary>
    public QuadMask? Mask
    {
        get => mask < 0 ? null : masks[mask];
        set
        {
            mask = value == null ? -1 : masks.Count;
            if (value is { } made) masks.Add(made);
        }
    }

    // ---- drawing --------------------------------------------------------------------------------------------------

    /// <summary>Draws a picture on the plane of a pose.</summary>
    /// <param name="area">Where it lies on that plane.</param>
    /// <param name="glowing">Adds its light to what is behind instead of covering it.</param>
    public void Draw(Sprite sprite, in Matrix4x4 pose, Rect area, Colour tint, bool glowing = false) =>
        Draw(sprite.Texture, pose, area, sprite.Uv, tint, glowing);

    /// <param name="uv">The part of the picture, as shares from its bottom left.</param>
    public void Draw(Texture texture, in Matrix4x4 pose, Rect area, Rect uv, Colour tint, bool glowing = false)
    {
        if (tint.A == 0) return;
        Vector3 right = new(pose.M11, pose.M12, pose.M13), up = new(pose.M21, pose.M22, pose.M23);
        var corner = pose.Translation + right * area.X + up * area.Y;
        right *= area.Width;
        up *= area.Height;
        var into = Reserve(texture);
        tint = Light(tint, glowing);
        var (low, high) = (Row(texture, uv.Y), Row(texture, uv.Y + uv.Height));
        into[0] = new(corner, new(uv.X, low), tint);
        into[1] = new(corner + up, new(uv.X, high), tint);
        into[2] = new(corner + up + right, new(uv.X + uv.Width, high), tint);
        into[3] = new(corner + right, new(uv.X + uv.Width, low), tint);
    }

    /// <summary>Draws a quad of any shape. Two equal corners make a triangle.</summary>
    public void Draw(Texture texture, in QuadCorner a, in QuadCorner b, in QuadCorner c, in QuadCorner d, bool glowing = false)
    {
        if ((a.Tint.A | b.Tint.A | c.Tint.A | d.Tint.A) == 0) return;
        var into = Reserve(texture);
        (into[0], into[1], into[2], into[3]) = (a, b, c, d);
        foreach (ref var corner in into) corner = new(corner.Position, corner.Uv with { Y = Row(texture, corner.Uv.Y) }, Light(corner.Tint, glowing));
    }

    /// <summary>Makes a soft copy of what has been drawn so far.</summary>
    internal void Soften(BlurPicture into, float radius)
    {
        Flush();
        into.Take(view, radius);
    }

    /// <summary>A mask from a picture that lies like one drawn with the same values.</summary>
    public QuadMask MaskOf(Texture texture, in Matrix4x4 pose, Rect area, Rect uv)
    {
        // From the plane of the picture (its place, 1) over the clip space to pixels, and all of that backwards.
        float low = Row(texture, uv.Y), high = Row(texture, uv.Y + uv.Height);
        var toClip = pose * (InPixels ? pixelsToClip : worldToClip);
        Vector3 Plane(float x, float y, float z, float w) =>
            new((x + w) / 2 * view.Width + w * view.X, (y + w) / 2 * view.Height + w * view.Y, w);
        Vector3 right = Plane(toClip.M11, toClip.M12, toClip.M13, toClip.M14), up = Plane(toClip.M21, toClip.M22, toClip.M23, toClip.M24),
            origin = Plane(toClip.M41, toClip.M42, toClip.M43, toClip.M44);
        origin += right * area.X + up * area.Y;
        (right, up) = (right * area.Width, up * area.Height);
        Matrix4x4.Invert(new(right.X, right.Y, right.Z, 0, up.X, up.Y, up.Z, 0, origin.X, origin.Y, origin.Z, 0, 0, 0, 0, 1), out var back);
        Vector3 ToPicture(float x, float y, float w) => new(x * uv.Width + w * uv.X, y * (high - low) + w * low, w);
        return new(texture, new(uv.X, MathF.Min(low, high), uv.X + uv.Width, MathF.Max(low, high)),
            ToPicture(back.M11, back.M12, back.M13), ToPicture(back.M21, back.M22, back.M23), ToPicture(back.M31, back.M32, back.M33));
    }

    static float Row(Texture texture, float height) => texture.LowestRowFirst ? height : 1 - height;

    static Colour Light(Colour tint, bool glowing) => glowing ? tint.Premultiplied with { A = 0 } : tint.Premultiplied;

    Span<QuadCorner> Reserve(Texture texture)
    {
        if (quads == PageQuads) Flush();
        var last = runs.Count == 0 ? default : runs[^1];
        if (last.Texture == texture && last.Mask == mask && last.InPixels == InPixels && last.IsGrey == IsGrey && last.Clip == clip)
            runs[^1] = last with { Quads = last.Quads + 1 };
        else runs.Add(new(texture, clip, mask, InPixels, IsGrey, 1));
        return corners.AsSpan(quads++ * 4, 4);
    }

    // ---- the graphics card ----------------------------------------------------------------------------------------

    /// <param name="view">The part of the target that is drawn on.</param>
    /// <param name="beneath">Draws what lies under it all, before the first quads go there.</param>
    internal void Begin(Camera? camera, Rect view, in Matrix4x4 worldToClip, Action? beneath = null)
    {
        this.beneath = beneath;
        (Camera, this.view, this.worldToClip, clip) = (camera, view, worldToClip, view);
        pixelsToClip = Matrix4x4.CreateScale(2 / view.Width, 2 / view.Height, 0) * Matrix4x4.CreateTranslation(-1, -1, 0);
    }

    internal void Draw(ISorted thing)
    {
        InPixels = Camera == null;
        try { thing.Draw(this); }
        catch (Exception error) when (error is not StartException) { Log.Exception(error, thing); } // what the driver refuses would never be seen
        clip = view;
        mask = -1;
        IsGrey = false;
    }

    /// <summary>Draws all that has been collected.</summary>
    internal void Flush()
    {
        if (beneath is { } first)
        {
            beneath = null;
            first();
        }
        if (quads == 0) return;
        if (Host.HasWindow) Send();
        Calls += runs.Count;
        Drop();
    }

    /// <summary>Whether nothing has been drawn since the beginning, and all that waits for it is what it was last time.</summary>
    internal bool Repeats(Memory last) =>
        last.Take(CollectionsMarshal.AsSpan(runs), corners.AsSpan(0, quads * 4), isAll: beneath != null && masks.Count == 0);

    /// <summary>Forgets what has been collected.</summary>
    internal void Drop()
    {
        quads = 0;
        runs.Clear();
        if (mask >= 0) masks.RemoveRange(0, mask);
        else masks.Clear();
        mask = Math.Min(mask, 0);
    }

    void Send()
    {
        if (pages[0].Array == 0) LoadPages();
        if (written + quads > PageQuads) (page, written) = ((page + 1) % Pages, 0);
        fixed (QuadCorner* data = corners)
            Rlgl.UpdateVertexBuffer(pages[page].Buffer, data, quads * 4 * sizeof(QuadCorner), written * 4 * sizeof(QuadCorner));

        // A change of the blend mode forgets the vertex array, so it comes first.
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.EnableVertexArray(pages[page].Array);
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableColorBlend();
        Rlgl.DisableDepthMask();
        Rlgl.EnableScissorTest();
        Run before = default;
        int at = written;
        foreach (var run in CollectionsMarshal.AsSpan(runs))
        {
            if (at == written || run.InPixels != before.InPixels || run.Mask != before.Mask || run.IsGrey != before.IsGrey) Prepare(run);
            if (at == written || run.Clip != before.Clip)
                Rlgl.Scissor((int)MathF.Round(run.Clip.X), (int)MathF.Round(run.Clip.Y), (int)MathF.Round(run.Clip.Width), (int)MathF.Round(run.Clip.Height));
            Rlgl.ActiveTextureSlot(0);
            Rlgl.EnableTexture(run.Texture.Id);
            Rlgl.DrawVertexArrayElements(at * 6, run.Quads * 6, null);
            at += run.Quads;
            before = run;
        }
        written = at;
        Rlgl.DisableScissorTest();
        Rlgl.EnableDepthMask();
        Rlgl.DisableColorBlend();
        Rlgl.EnableBackfaceCulling();
        Rlgl.DisableVertexArray();
    }

    void Prepare(Run run)
    {
        if (run.InPixels) Rlgl.DisableDepthTest();
        else Rlgl.EnableDepthTest();
        var shader = run.Mask < 0 ? plain : masked;
        shader.Use();
        shader.Set("toClip", run.InPixels ? pixelsToClip : worldToClip);
        shader.Set("picture", 0, run.Texture.Id);
        shader.Set("grey", run.IsGrey ? 1f : 0f);
        if (run.Mask < 0) return;
        var through = masks[run.Mask];
        shader.Set("mask", 1, through.Picture.Id);
        shader.Set("maskPart", through.Part);
        shader.Set("maskFromPixel", [through.FromX, through.FromY, through.From]);
    }

    /// <summary>Several buffers take turns, so that the card can still read one while the next is written.</summary>
    void LoadPages()
    {
        var order = new ushort[PageQuads * 6];
        for (int i = 0; i < PageQuads; i++)
            for (int j = 0; j < 6; j++) order[i * 6 + j] = (ushort)(i * 4 + (j < 3 ? j : (j - 1) % 4));
        for (int i = 0; i < Pages; i++)
        {
            uint array = Rlgl.LoadVertexArray();
            Rlgl.EnableVertexArray(array);
            uint buffer = Rlgl.LoadVertexBuffer(null, PageQuads * 4 * sizeof(QuadCorner), true);
            Attribute(0, 3, Rlgl.FLOAT, false, 0);
            Attribute(1, 2, Rlgl.FLOAT, false, 12);
            Attribute(2, 4, Rlgl.UNSIGNED_BYTE, true, 20);
            fixed (ushort* data = order) Rlgl.LoadVertexBufferElement(data, order.Length * sizeof(ushort), false);
            Rlgl.DisableVertexArray();
            pages[i] = (array, buffer);
        }

        static void Attribute(uint place, int parts, int type, bool normalised, int offset)
        {
            Rlgl.SetVertexAttribute(place, parts, type, normalised, sizeof(QuadCorner), offset);
            Rlgl.EnableVertexAttribute(place);
        }
    }
}
