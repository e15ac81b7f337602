using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>
/// How much light neighbours leave to each other, seen from one camera: it gives a heap its depth. Worked out from a depth picture of half the size,
/// and only when something has moved.
/// </summary>
sealed class NearnessPicture(ShaderProgram depthOnly) : IDisposable
{
    static readonly ShaderProgram find = new("Screen", "Nearness"), smooth = new("Screen", "Smooth");

    DepthPicture? depth;
    RenderTexture? rough, smoothed;
    Matrix4x4 seenFrom;

    public uint Texture => smoothed!.Id;

    public void Draw(Camera camera, SolidList solids, bool changed)
    {
        var size = camera.Size;
        var (width, height) = ((int)(size.X + 1) / 2, (int)(size.Y + 1) / 2);
        var projection = camera.Projection;
        var toClip = camera.View * projection;
        if (depth?.Width != width || depth.Height != height) Resize(width, height);
        else if (!changed && toClip == seenFrom) return;
        seenFrom = toClip;

        depth!.Open();
        depthOnly.Use();
        depthOnly.Set("toClip", toClip);
        depthOnly.Set("swell", 0f);
        solids.Draw();

        Matrix4x4.Invert(projection, out var unproject);
        Vector2 texel = new(1f / width, 1f / height);
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        rough!.Open();
        find.Use();
        find.Set("project", projection);
        find.Set("unproject", unproject);
        find.Set("radius", camera.Lighting.Nearness);
        find.Set("texel", texel);
        find.Set("depth", 0, depth.Texture);
        ScreenPass.Draw();
        smoothed!.Open();
        smooth.Use();
        smooth.Set("unproject", unproject);
        smooth.Set("texel", texel);
        smooth.Set("farthest", camera.Far);
        smooth.Set("depth", 0, depth.Texture);
        smooth.Set("rough", 1, rough.Id);
        ScreenPass.Draw();
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthTest();
    }

    void Resize(int width, int height)
    {
        Dispose();
        (depth, rough, smoothed) = (new(width, height), new(width, height), new(width, height));
    }

    public void Dispose()
    {
        depth?.Dispose();
        rough?.Dispose();
        smoothed?.Dispose();
    }
}
