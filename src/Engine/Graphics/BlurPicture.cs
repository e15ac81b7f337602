using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>A soft copy of what has been drawn so far. It is small: nobody sees pixels in a blur.</summary>
sealed class BlurPicture : IDisposable
{
    const int Smaller = 4;

    static readonly ShaderProgram blur = new("Screen", "Blur");

    RenderTexture? sharp, across;

    /// <summary>The copy taken last.</summary>
    public RenderTexture? Done { get; private set; }

    /// <param name="view">The part of the open target to copy.</param>
    /// <param name="radius">Pixels.</param>
    public void Take(Rect view, float radius)
    {
        var (width, height) = ((int)view.Width, (int)view.Height);
        if (sharp?.Size != view.Size) Resize(width, height);
        uint target = Rlgl.GetActiveFramebuffer();
        sharp!.CopyFrom(target, (int)view.X, (int)view.Y);

        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        blur.Use();
        float step = radius / 2;
        Pass(sharp, across!, new(step / width, 0));
        Pass(across!, Done!, new(0, step / height));
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableFramebuffer(target);
        Rlgl.Viewport((int)view.X, (int)view.Y, width, height);
    }

    static void Pass(Texture from, RenderTexture into, Vector2 way)
    {
        into.Open();
        blur.Set("way", way);
        blur.Set("picture", 0, from.Id);
        ScreenPass.Draw();
    }

    void Resize(int width, int height)
    {
        Dispose();
        var (less, lower) = (Math.Max(width / Smaller, 1), Math.Max(height / Smaller, 1));
        (sharp, across, Done) = (new(width, height), new(less, lower), new(less, lower));
    }

    public void Dispose()
    {
        sharp?.Dispose();
        across?.Dispose();
        Done?.Dispose();
        (sharp, across, Done) = (null, null, null);
    }
}
