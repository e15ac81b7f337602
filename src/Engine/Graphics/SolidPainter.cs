using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>Draws the meshes that a camera sees, with their light, their shadows and their outlines.</summary>
sealed class SolidPainter
{
    const float OutlineWidth = .07f;

    readonly ShaderProgram flat = new("Toy", "Flat"), toy, liquid;
    readonly ShadowMap shadows;
    readonly SolidList single = new();
    readonly SortedQueue<MeshRenderer> outlined = new();
    readonly Action<Material> prepare;

    Camera camera = null!;
    Matrix4x4 toClip;
    ShaderProgram? lit;

    public SolidPainter()
    {
        string[] switches = Host.IsLowQuality ? ["COLOURS", "HARD_SHADOWS"] : ["COLOURS", "NEARNESS"];
        toy = new("Toy", "Toy", switches);
        liquid = new("Toy", "Toy", [.. switches, "FILL"]);
        shadows = new(flat);
        prepare = Prepare;
    }

    /// <summary>Finds what the camera sees and draws what its light needs to know. The camera's own target comes after this.</summary>
    public void Begin(Camera by, int round)
    {
        camera = by;
        var projection = camera.Projection;
        toClip = camera.View * projection;
        Frustum frustum = new(toClip);
        var seen = camera.Solids;
        seen.Clear();
        outlined.Clear();
        foreach (var renderer in MeshRenderer.Running)
        {
            if (renderer.Mesh is not { } mesh || !renderer.IsSolid || !camera.Sees(renderer.Object.Layer)) continue;
            var pose = renderer.Transform.Shown;
            var centre = Vector3.Transform(mesh.Bounds.Centre, pose);
            float reach = mesh.Reach(pose);
            if (!frustum.Sees(centre, reach)) continue;
            float distance = Vector4.Transform(new Vector4(centre, 1), toClip).W;
            seen.Add(renderer, mesh.LevelFor(reach * projection.M22 * camera.Size.Y / distance), pose, distance);
            if (renderer.Outline > 0) outlined.Add(renderer, 0, distance);
        }
        bool changed = seen.Finish();
        shadows.Draw(camera.Lighting, camera.Mask, round);
        if (Host.IsLowQuality || camera.Lighting.Nearness == 0) return;
        camera.NearnessPicture ??= new(flat);
        camera.NearnessPicture.Draw(camera, seen, changed);
    }

    public void Draw()
    {
        Rlgl.EnableDepthTest();
        lit = null;
        camera.Solids.Draw(prepare);
        foreach (var renderer in outlined.InOrder()) DrawOutline(renderer);
    }

    /// <summary>Draws a mesh that has its own place in the order.</summary>
    public void DrawLate(MeshRenderer renderer)
    {
        Take(renderer);
        Rlgl.EnableDepthTest();
        if (renderer.LitTint.A < 255)
        {
            // Its depth goes first, or one would see its own far side through it.
            flat.Use();
            flat.Set("toClip", toClip);
            Fill(Vector4.Zero, 0, colours: false, opacity: false);
            Rlgl.ColorMask(true, true, true, true);
            Rlgl.EnableColorBlend();
            Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        }
        lit = null;
        single.Draw(prepare);
        Rlgl.DisableColorBlend();
    }

    void Take(MeshRenderer renderer)
    {
        single.Clear();
        single.Add(renderer, renderer.Mesh!.Levels[0], renderer.Transform.Shown);
        single.Finish();
    }

    /// <summary>
    /// The mesh is drawn in white and a little grown, but not where the mesh itself is: there the picture's opacity, which is 1 everywhere else,
    /// has been set to 0 before and stops it. Things in front don't count, so that a buried toy can be found.
    /// </summary>
    void DrawOutline(MeshRenderer renderer)
    {
        Take(renderer);
        Rlgl.DisableDepthTest();
        // A change of the blend mode forgets the shader, so it comes first.
        Rlgl.SetBlendFactors(Rlgl.DST_ALPHA, Rlgl.ONE_MINUS_DST_ALPHA, Rlgl.FUNC_ADD);
        Rlgl.SetBlendMode(BlendMode.Custom);
        flat.Use();
        flat.Set("toClip", toClip);
        Fill(Vector4.Zero, 0, colours: false, opacity: true);
        Rlgl.EnableColorBlend();
        Fill(Vector4.One, OutlineWidth * renderer.Outline, colours: true, opacity: false);
        Rlgl.DisableColorBlend();
        Fill(Vector4.One, 0, colours: false, opacity: true);
        Rlgl.ColorMask(true, true, true, true);
        Rlgl.EnableDepthTest();
    }

    /// <summary>Draws the mesh taken last in one colour, as much of it as is asked for.</summary>
    void Fill(Vector4 colour, float swell, bool colours, bool opacity)
    {
        Rlgl.ColorMask(colours, colours, colours, opacity);
        flat.Set("flatColour", colour);
        flat.Set("swell", swell);
        single.Draw();
    }

    void Prepare(Material material)
    {
        var shader = material.IsLiquid ? liquid : toy;
        if (shader != lit)
        {
            shader.Use();
            SetLight(shader);
            lit = shader;
        }
        shader.Set("printSize", material.Print == null ? 0 : material.PrintSize);
        shader.Set("print", 0, (material.Print ?? Texture.White).Id);
    }

    void SetLight(ShaderProgram shader)
    {
        var light = camera.Lighting;
        var look = camera.View;
        shader.Set("toClip", toClip);
        shader.Set("swell", 0f);
        shader.Set("toDepth", new Vector4(look.M13, look.M23, look.M33, look.M43));
        shader.Set("eye", camera.Transform.Position);
        shader.Set("sunWay", light.SunWay);
        shader.Set("sunColour", light.SunColour);
        shader.Set("skyColour", light.SkyColour);
        shader.Set("groundColour", light.GroundColour);
        shader.Set("lampPlace", light.LampPlace);
        shader.Set("lampColour", light.LampColour);
        shader.Set("lampReach", light.LampReach);
        shadows.Bind(light, shader, slot: 1);
        shader.Set("farthest", camera.Far);
        shader.Set("nearness", 2, camera.NearnessPicture?.Texture ?? Texture.White.Id);
    }
}
