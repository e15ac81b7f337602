using System.Numerics;

namespace Engine;

/// <summary>What the sun sees. It is drawn again only when something in it has moved.</summary>
sealed class ShadowMap(ShaderProgram depthOnly)
{
    /// <summary>How far things may stand from the middle, towards the sun and away from it, and still throw shadows.</summary>
    const float Depth = 30;

    /// <summary>Shadows come from coarser meshes than those they fall on. This far behind the surface they don't count.</summary>
    const float Skin = .02f;

    /// <summary>
    /// The map follows its centre in steps of so many texels. So shadows don't shimmer while the view moves, and are seldom drawn anew.
    /// </summary>
    const int Step = 32;

    readonly SolidList casters = new();
    readonly DepthPicture picture = Host.IsLowQuality ? new(1024, 1024, compares: true) : new(2048, 2048);
    Lighting? lighting;
    int round;
    Matrix4x4 toSun;

    /// <summary>Grows whenever other shadows fall than before.</summary>
    public int Version { get; private set; }

    /// <param name="mask">The layers that throw shadows.</param>
    /// <param name="now">The round of drawing. Cameras that share the light in one round share the shadows of the first.</param>
    public void Draw(Lighting light, uint mask, int now)
    {
        if (light.ShadowReach == 0 || lighting == light && round == now) return;
        round = now;
        var before = toSun;
        toSun = LookFromSun(light, picture.Width);
        Frustum region = new(toSun);
        casters.Clear();
        foreach (var renderer in MeshRenderer.Running)
        {
            if (renderer.Mesh is not { } mesh || !renderer.CastsShadow || renderer.LitTint.A < 128 || (mask >> renderer.Object.Layer & 1) == 0) continue;
            var pose = renderer.Transform.Shown;
            var extent = renderer.Extent;
            if (region.Sees(Vector3.Transform(extent.Centre, pose), extent.Reach(pose))) casters.Add(renderer, mesh.Coarsest, pose);
        }
        bool changed = casters.Finish() || toSun != before;
        lighting = light;
        if (changed) Version++;
        else if (!Picture.IsDrawnAfresh) return;
        picture.Open();
        depthOnly.Use();
        depthOnly.Set("toClip", toSun);
        depthOnly.Set("swell", 0f);
        casters.Draw(asShadows: true);
    }

    /// <summary>Tells a shader where the shadows of a light are.</summary>
    public void Bind(Lighting light, ShaderProgram shader, int slot)
    {
        bool none = light.ShadowReach == 0;
        float across = none ? 1 : light.ShadowReach * 2;
        shader.Set("toSun", none ? Matrix4x4.CreateScale(0) * Matrix4x4.CreateTranslation(9, 9, 9) : toSun); // far off the map
        shader.Set("sunDepth", slot, picture.Texture);
        shader.Set("shadowTexel", 1f / picture.Width);
        shader.Set("shadowSoftness", light.ShadowSoftness / across);
        shader.Set("shadowBias", across / picture.Width / (2 * Depth));
        shader.Set("shadowSkin", Skin / (2 * Depth));
    }

    /// <param name="width">Texels across the map.</param>
    internal static Matrix4x4 LookFromSun(Lighting light, int width)
    {
        var away = -light.SunWay;
        var right = Vector3.Normalize(Vector3.Cross(MathF.Abs(away.Y) > .99f ? Vector3.UnitZ : Vector3.UnitY, away));
        var up = Vector3.Cross(away, right);
        Matrix4x4 turn = new(right.X, up.X, away.X, 0, right.Y, up.Y, away.Y, 0, right.Z, up.Z, away.Z, 0, 0, 0, 0, 1);
        float step = light.ShadowReach * 2 / width * Step;
        var centre = Vector3.Round(Vector3.Transform(light.ShadowCentre, turn) / step) * step;
        return turn * Matrix4x4.CreateTranslation(-centre) * Camera.Parallel(light.ShadowReach, light.ShadowReach, -Depth, Depth);
    }
}
