/*
 * Draws a list of placed toys with sun shadows, soft occlusion and outlines, into a texture or the
 * window. Upload turns a ToyMesh into a Raylib mesh, Placed gives it a pose and look, and LightRig
 * holds the lighting for one call of Draw. Draw first fills two depth textures, from the sun and
 * from the camera, then derives the occlusion from the second, and the colour pass reads both
 * results, so the passes cannot change places. A Raylib window must be open before the renderer is
 * used, and the sizes given to the constructor hold for its whole life.
 */
using System.Numerics;
using Content.Modelling;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace PropSheet;

/// <summary>
/// One toy in a picture. A tint alpha below 1 mixes the tint in; the outline's width is in world units; the print is for floors.
/// A coarser <paramref name="SunMesh"/> may stand in where the shadow map is drawn.
/// </summary>
public readonly record struct Placed(
    Mesh Mesh, Matrix4x4 Pose, Vector4? Tint = null, float Outline = 0, Vector4 OutlineColour = default,
    bool CastsShadow = true, Texture2D? Print = null, Mesh? SunMesh = null);

/// <summary>Sun, sky and floor light of a scene. Colours are linear light, not screen colours.</summary>
public sealed record LightRig
{
    /// <summary>
    /// Points from the scene towards the sun and must have length 1: the shader takes its dot
    /// product with normals, and the sun camera stands 30 times this vector away.
    /// </summary>
    public Vector3 SunWay { get; init; } = Vector3.Normalize(new(-.38f, 1f, .42f));
    public Vector3 SunColour { get; init; } = new(1.02f, .95f, .83f);
    public Vector3 SkyColour { get; init; } = new(.64f, .64f, .69f);
    /// <summary>
    /// Lights surfaces that face down, as SkyColour does those that face up; a wall gets half of
    /// each.
    /// </summary>
    public Vector3 GroundColour { get; init; } = new(.52f, .43f, .43f);
    /// <summary>Half width of the square the shadow map covers, around <see cref="ShadowCentre"/>.</summary>
    public float ShadowReach { get; init; } = 9;
    public Vector3 ShadowCentre { get; init; }
    /// <summary>Blur radius of shadow edges in shadow-map texels.</summary>
    public float ShadowSoft { get; init; } = 3.5f;
    /// <summary>
    /// World units within which neighbours darken a spot in the occlusion pass.
    /// </summary>
    public float NearnessRadius { get; init; } = .9f;
    public float Exposure { get; init; } = 1;
    /// <summary>World units after which the pattern of a printed floor repeats.</summary>
    public float PrintSize { get; init; } = 3;
    /// <summary>One warm lamp without shadows, for scenes with a lit room. Black switches it off.</summary>
    public Vector3 LampPlace { get; init; }
    public Vector3 LampColour { get; init; }
    /// <summary>
    /// The lamp fades as the square of what is left of this distance: at half the reach a quarter
    /// remains, beyond it nothing. The shader divides by it, so it must not be zero.
    /// </summary>
    public float LampReach { get; init; } = 1;
}

/// <summary>Draws toys in four passes: sun depth, view depth, occlusion (two small steps), colour.</summary>
public sealed unsafe class ToyRenderer
{
    /// <summary>
    /// Texels along each side of the shadow map. They are spread over twice ShadowReach, so a wider
    /// reach makes coarser shadows.
    /// </summary>
    const int SunMapSize = 2048;
    readonly int width, height;
    readonly Shader toy, depthOnly, nearness, smooth;
    readonly Material toyMaterial, depthMaterial;
    readonly (uint Frame, uint Depth) sun, view;
    /// <summary>
    /// Two targets, because the blur cannot read the texture it is writing to.
    /// </summary>
    readonly RenderTexture2D occlusion, smoothed;

    public RenderTexture2D Target { get; }

    public ToyRenderer(int width, int height)
    {
        (this.width, this.height) = (width, height);
        toy = LoadShaderFromMemory(ToyShader.Vertex, ToyShader.Fragment);
        depthOnly = LoadShaderFromMemory(ToyShader.Vertex, ToyShader.DepthFragment);
        nearness = LoadShaderFromMemory(null, ToyShader.NearnessFragment);
        smooth = LoadShaderFromMemory(null, ToyShader.SmoothFragment);
        toyMaterial = MaterialFor(toy);
        depthMaterial = MaterialFor(depthOnly);
        sun = DepthTarget(SunMapSize, SunMapSize);
        view = DepthTarget(width, height);
        occlusion = LoadRenderTexture(width, height);
        smoothed = LoadRenderTexture(width, height);
        Target = LoadRenderTexture(width, height);
        SetTextureFilter(smoothed.Texture, TextureFilter.Bilinear);
    }

    static Material MaterialFor(Shader shader)
    {
        // Locs is a pointer, so this entry reaches the shader's own table although the struct was
        // copied. DrawMesh sends the model matrix to this location, and the vertex shader needs it
        // for world places and normals.
        shader.Locs[(int)ShaderLocationIndex.MatrixModel] = GetShaderLocation(shader, "matModel");
        var material = LoadMaterialDefault();
        material.Shader = shader;
        return material;
    }

    static (uint, uint) DepthTarget(int width, int height)
    {
        // The depth goes into a texture, not a renderbuffer (false), since later passes sample it.
        // The frame has no colour attachment at all.
        uint frame = Rlgl.LoadFramebuffer(), depth = Rlgl.LoadTextureDepth(width, height, false);
        Rlgl.EnableFramebuffer(frame);
        Rlgl.FramebufferAttach(frame, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        if (!Rlgl.FramebufferComplete(frame))
            throw new InvalidOperationException("This graphics driver cannot render into a depth texture.");
        Rlgl.DisableFramebuffer();
        return (frame, depth);
    }

    /// <summary>Copies a toy mesh to the graphics card.</summary>
    public static Mesh Upload(ToyMesh toy)
    {
        var mesh = new Mesh(toy.Positions.Length, toy.Triangles.Length / 3);
        mesh.AllocVertices(); mesh.AllocNormals(); mesh.AllocColors(); mesh.AllocTexCoords(); mesh.AllocIndices();
        // Normals, Paints and Openness run parallel to Positions and must be at least as long.
        for (int i = 0; i < toy.Positions.Length; i++)
        {
            ((Vector3*)mesh.Vertices)[i] = toy.Positions[i];
            ((Vector3*)mesh.Normals)[i] = toy.Normals[i];
            var paint = toy.Paints[i];
            // The alpha byte carries openness, not transparency: .5 is stored as 128. The texture
            // coordinates below likewise carry gloss and kind of finish, which the fragment shader
            // reads as such.
            byte open = (byte)MathF.Round(toy.Openness[i] * 255);
            ((Color*)mesh.Colors)[i] = new((byte)(paint.Rgb >> 16), (byte)(paint.Rgb >> 8), (byte)paint.Rgb, open);
            ((Vector2*)mesh.TexCoords)[i] = paint.Finish switch
            {
                Finish.Matte => new(.10f, 0),
                Finish.Satin => new(.45f, 0),
                Finish.Gloss => new(.92f, 0),
                Finish.Metal => new(.80f, 1),
                _ => new(.3f, 2),
            };
        }
        // Indices have 16 bits, so one mesh can address 65536 vertices at most.
        toy.Triangles.CopyTo(new Span<ushort>(mesh.Indices, toy.Triangles.Length));
        // Passed by reference because the upload writes the ids of the buffers into the struct;
        // the mesh can be drawn only after that.
        UploadMesh(ref mesh, false);
        return mesh;
    }

    /// <summary>
    /// Draws into <see cref="Target"/>, or straight into the window, which then smooths edges by its own multisampling.
    /// For the window, call it between BeginDrawing and EndDrawing, before any interface.
    /// </summary>
    public void Draw(IReadOnlyList<Placed> toys, Camera3D camera, LightRig light, Color background, bool toWindow = false)
    {
        // Stands 30 units from the centre, so the planes at 5 and 60 take in casters up to 25
        // units towards the sun and ground up to 30 units behind the centre.
        var sunCamera = new Camera3D(light.ShadowCentre + light.SunWay * 30, light.ShadowCentre, new(0, 0, -1),
            light.ShadowReach * 2, CameraProjection.Orthographic);
        const double sunNear = 5, sunFar = 60;
        // Clip planes take effect when BeginMode3D builds its projection, so they must be set
        // before each depth pass.
        Rlgl.SetClipPlanes(sunNear, sunFar);
        var casters = toys.Where(t => t.CastsShadow).Select(t => t with { Mesh = t.SunMesh ?? t.Mesh });
        var sunView = DrawDepth(casters, sunCamera, sun, SunMapSize, SunMapSize, out _);
        double distance = (camera.Position - camera.Target).Length();
        // A camera 40 units away gets planes at 18 and 68; one 10 units away gets 1 and 38, as the
        // near plane may not reach zero. The colour pass below runs with these same planes.
        Rlgl.SetClipPlanes(Math.Max(distance - 22, 1), distance + 28);
        var viewMatrix = DrawDepth(toys, camera, view, width, height, out var projection);

        // Occlusion: depth in, one number per pixel out, then a blur that respects edges.
        Matrix4x4.Invert(projection, out var unproject);
        // The occlusion shader goes from depth back to view space with one matrix and from there
        // to the screen with the other, so both must come from the pass that wrote the depth.
        Set(nearness, "project", projection);
        Set(nearness, "unproject", unproject);
        Set(nearness, "radius", light.NearnessRadius);
        Set(nearness, "texel", new Vector2(1f / width, 1f / height));
        ScreenPass(nearness, occlusion, view.Depth);
        Set(smooth, "texel", new Vector2(1f / width, 1f / height));
        ScreenPass(smooth, smoothed, occlusion.Texture.Id, view.Depth);

        if (!toWindow) BeginTextureMode(Target);
        ClearBackground(background);
        Set(toy, "eye", camera.Position);
        Set(toy, "sunWay", light.SunWay);
        Set(toy, "sunColour", light.SunColour);
        Set(toy, "skyColour", light.SkyColour);
        Set(toy, "groundColour", light.GroundColour);
        Set(toy, "lampPlace", light.LampPlace);
        Set(toy, "lampColour", light.LampColour);
        Set(toy, "lampReach", light.LampReach);
        Set(toy, "printSize", light.PrintSize);
        Set(toy, "screen", new Vector2(width, height));
        Set(toy, "shadowSoft", light.ShadowSoft);
        Set(toy, "shadowTexel", 1f / SunMapSize);
        // The world width of one texel as a share of the sun's depth range: with a reach of 9 it
        // is 18 / 2048 / 55, about .00016. The shader scales it up on slopes, and it must follow
        // the sun's clip planes.
        Set(toy, "shadowBias", light.ShadowReach * 2 / SunMapSize / (float)(sunFar - sunNear));
        Set(toy, "exposure", light.Exposure);
        Set(toy, "sunView", sunView);
        // Slots 10 and 11 stay clear of slot 0, where DrawOne puts its own texture for each toy.
        Bind(toy, "sunDepth", 10, sun.Depth);
        Bind(toy, "nearness", 11, smoothed.Texture.Id);
        BeginMode3D(camera);
        // Plain toys come first: an outline hull writes no depth, so a floor drawn later would
        // paint over it. Outline must be zero or more, as a negative one passes neither test.
        foreach (var item in toys)
            if (item.Outline == 0) DrawOne(item.Mesh, toyMaterial, item.Pose, item.Tint ?? Vector4.One, item.Print);
        foreach (var item in toys)
            if (item.Outline > 0) DrawOutlined(item);
        EndMode3D();
        if (!toWindow) EndTextureMode();
    }

    /// <summary>First the hull: the toy grown along its normals, in one flat colour and without depth; then the toy over it.</summary>
    void DrawOutlined(Placed item)
    {
        Set(toy, "swell", item.Outline);
        Set(toy, "flatColour", 1f);
        // The hull is still tested against depth, so nearer toys cover it, but it leaves none of
        // its own and cannot hide the toy drawn over it.
        Rlgl.DisableDepthMask();
        DrawOne(item.Mesh, toyMaterial, item.Pose, item.OutlineColour);
        Rlgl.EnableDepthMask();
        // The uniforms stay in the shader between draws; left set, they would swell and flatten
        // the toys that follow.
        Set(toy, "swell", 0f);
        Set(toy, "flatColour", 0f);
        DrawOne(item.Mesh, toyMaterial, item.Pose, item.Tint ?? Vector4.One);
    }

    /// <summary>
    /// Only describes a texture that is already on the card. Width and height matter, as Raylib
    /// divides source rectangles by them; a depth texture may be wrapped too.
    /// </summary>
    static Texture2D Wrap(uint texture, int width, int height) =>
        new() { Id = texture, Width = width, Height = height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };

    /// <summary>
    /// Raylib's single white texel, which leaves the colour unchanged when multiplied in. Its id
    /// exists only once the window is open.
    /// </summary>
    static readonly Texture2D Blank = Wrap(Rlgl.GetTextureIdDefault(), 1, 1);

    static void DrawOne(Mesh mesh, Material material, Matrix4x4 pose, Vector4 tint, Texture2D? print = null)
    {
        // Maps points to memory shared by all copies of the material, so texture and tint are
        // written anew for each draw, or the last toy's would carry over.
        material.Maps[0].Texture = print ?? Blank;
        // Parts of the tint must lie between 0 and 1 to fit a byte; .5 becomes 127.
        material.Maps[0].Color = new((byte)(tint.X * 255), (byte)(tint.Y * 255), (byte)(tint.Z * 255), (byte)(tint.W * 255));
        // System.Numerics keeps the translation in the last row, Raylib in the last column, hence
        // the transpose.
        DrawMesh(mesh, material, Matrix4x4.Transpose(pose));
    }

    Matrix4x4 DrawDepth(IEnumerable<Placed> toys, Camera3D camera, (uint Frame, uint Depth) target, int w, int h,
        out Matrix4x4 projection)
    {
        var frame = new RenderTexture2D
        {
            Id = target.Frame,
            Texture = new() { Width = w, Height = h },
            Depth = new() { Id = target.Depth, Width = w, Height = h, Mipmaps = 1 },
        };
        BeginTextureMode(frame);
        // Needed for the depth, which it clears to 1, the farthest value; the occlusion shader
        // takes 1 for empty background.
        ClearBackground(Color.White);
        BeginMode3D(camera);
        // Raylib holds the camera's matrices only between BeginMode3D and EndMode3D. Their product
        // takes a world place to clip space: view first, then projection.
        projection = Rlgl.GetMatrixProjection();
        var both = Raymath.MatrixMultiply(Rlgl.GetMatrixModelview(), projection);
        foreach (var item in toys) DrawOne(item.Mesh, depthMaterial, item.Pose, Vector4.One);
        EndMode3D();
        EndTextureMode();
        return both;
    }

    void ScreenPass(Shader shader, RenderTexture2D into, uint source, uint depth = 0)
    {
        BeginTextureMode(into);
        BeginShaderMode(shader);
        // Raylib drops extra textures whenever its batch is flushed, and entering shader mode can
        // flush it, so the depth is handed over only here.
        if (depth != 0) SetShaderValueTexture(shader, GetShaderLocation(shader, "depth"), Wrap(depth, width, height));
        // The negative height keeps the rows in the order of the source, so that a pixel means the
        // same spot in each pass.
        DrawTextureRec(Wrap(source, width, height), new(0, 0, width, -height), Vector2.Zero, Color.White);
        EndShaderMode();
        EndTextureMode();
    }

    static void Bind(Shader shader, string name, int slot, uint texture)
    {
        // A uniform goes to the program in use, so the shader is enabled first. The sampler
        // receives the number of the slot, not the texture's id, and slot 0 is made active again
        // because Raylib expects it.
        Rlgl.EnableShader(shader.Id);
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
        Rlgl.SetUniform(GetShaderLocation(shader, name), &slot, (int)ShaderUniformDataType.Int, 1);
        Rlgl.ActiveTextureSlot(0);
    }

    // Looked up by name for brevity; a game keeps the locations.
    static void Set(Shader shader, string name, float value) => Set(shader, name, value, ShaderUniformDataType.Float);
    static void Set(Shader shader, string name, Vector2 value) => Set(shader, name, value, ShaderUniformDataType.Vec2);
    static void Set(Shader shader, string name, Vector3 value) => Set(shader, name, value, ShaderUniformDataType.Vec3);
    static void Set(Shader shader, string name, Matrix4x4 value) => SetShaderValueMatrix(shader, GetShaderLocation(shader, name), value);
    /// <summary>
    /// The name must match the GLSL exactly: an unknown one gives location -1, which OpenGL ignores
    /// without an error.
    /// </summary>
    static void Set<T>(Shader shader, string name, T value, ShaderUniformDataType type) where T : unmanaged =>
        SetShaderValue(shader, GetShaderLocation(shader, name), value, type);
}
