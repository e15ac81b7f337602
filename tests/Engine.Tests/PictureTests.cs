using System.Numerics;

namespace Engine.Tests;

public class PictureTests : EngineTest
{
    static Camera Look(Action<Camera>? setUp = null)
    {
        var camera = new Camera { FieldOfView = 40 };
        setUp?.Invoke(camera);
        var holder = new SceneObject("Camera").With(camera);
        holder.Transform.SetPose(new(3, 10, -20), Angles.ToRotation(25, -10, 0));
        holder.Place();
        return camera;
    }

    [Theory]
    [InlineData(false, 1080, 1920)]
    [InlineData(false, 1080, 2400)]
    [InlineData(true, 1080, 2400)]
    public void Points_go_to_the_screen_and_back(bool parallel, int width, int height)
    {
        Screen.SetWindow(width, height);
        var camera = Look(c => c.OrthographicSize = parallel ? 12 : null);
        var point = new Vector3(1, 2, 4);
        var seen = camera.ToScreen(point);
        Vector2 pixel = new(seen.X, seen.Y);

        Assert.InRange(Vector3.Distance(point, camera.ToWorld(pixel, seen.Z)), 0, .001f);
        var ray = camera.ToRay(pixel);
        Assert.InRange(Vector3.Cross(point - ray.Origin, ray.Direction).Length(), 0, .001f);

        var right = camera.ToScreen(point + camera.Transform.Right);
        var up = camera.ToScreen(point + camera.Transform.Up);
        var away = camera.ToScreen(point + camera.Transform.Forward);
        Assert.True(right.X > seen.X && up.Y > seen.Y && away.Z > seen.Z);
    }

    [Fact]
    public void A_point_behind_the_camera_is_recognised_and_not_mirrored()
    {
        var camera = Look();
        var transform = camera.Transform;
        var seen = camera.ToScreen(transform.Position - transform.Forward * 5 + transform.Right);
        Assert.True(seen.Z < 0);
        Assert.True(seen.X > Screen.Width / 2f);
    }

    [Fact]
    public void A_taller_screen_shows_the_same_width()
    {
        Screen.SetWindow(1080, 1920);
        var camera = Look();
        var edge = camera.ToWorld(new(0, 960), 20);
        Screen.SetWindow(1080, 2400);
        Assert.InRange(Vector3.Distance(edge, camera.ToWorld(new(0, 1200), 20)), 0, .001f);
    }

    [Theory]
    [InlineData(false, 1920)]
    [InlineData(true, 2400)]
    public void A_part_of_the_picture_is_cut_out_of_its_middle(bool parallel, int height)
    {
        Screen.SetWindow(1080, height);
        var camera = Look(c => c.OrthographicSize = parallel ? 12 : null);
        var point = new Vector3(1, 2, 4);
        var whole = camera.ToScreen(point);
        camera.Part = new(.5f, .25f);
        camera.Target = new(540, height / 4);
        var part = camera.ToScreen(point);
        Assert.InRange(Vector3.Distance(whole, part + new Vector3(270, height * .375f, 0)), 0, .01f);
        Assert.InRange(Vector3.Distance(point, camera.ToWorld(new(part.X, part.Y), part.Z)), 0, .001f);
    }

    [Fact]
    public void Shadows_keep_to_their_texels_while_the_light_follows_the_view()
    {
        const int width = 1024;
        Vector2 Texel(Vector3 centre)
        {
            var seen = Vector3.Transform(new Vector3(1.37f, .2f, -2.9f), ShadowMap.LookFromSun(new Lighting { ShadowCentre = centre }, width));
            return new Vector2(seen.X, seen.Y) * width / 2;
        }
        var at = Texel(default);
        Assert.Equal(at, Texel(new(.01f, 0, .01f)));
        for (int i = 1; i < 50; i++)
        {
            var moved = Texel(new(i * .173f, 0, i * -.091f)) - at;
            Assert.InRange((moved - Vector2.Round(moved)).Length(), 0, .01f);
        }
        Assert.InRange(Vector2.Distance(at, Texel(new(8, 0, 0))), 300, 500);
    }

    [Fact]
    public void Without_a_window_pictures_are_blank_and_nothing_fails()
    {
        var camera = Look(c => c.Target = new RenderTexture(256, 128, smooth: true));
        new SceneObject("Toy") { new MeshRenderer { Outline = 1 }, new SpriteRenderer { Sprite = camera.Target! } }.Place();
        camera.Draw();
        using var icon = camera.Target!.Read();
        Assert.Equal((256, 128), (icon.Width, icon.Height));
        using var pixels = icon.PeekPixels();
        Assert.All(pixels.GetPixelSpan<uint>().ToArray(), pixel => Assert.Equal(0u, pixel));

        string path = Path.GetTempFileName();
        var saving = Picture.Save(path);
        while (!saving.IsCompleted) Frame();
        using var shot = SkiaSharp.SKImage.FromEncodedData(path);
        File.Delete(path);
        Assert.Equal((Screen.Width, Screen.Height), (shot.Width, shot.Height));
    }

    [Fact]
    public void Many_poses_are_one_thing_that_is_seen_as_soon_as_any_is()
    {
        var camera = Look();
        var block = new Mesh(new MeshData
        {
            Positions = [new(-1, -1, -1), new(1, 1, 1)], Normals = [], Colours = [], Surfaces = [], Triangles = [],
        });
        var renderer = new MeshRenderer { Mesh = block };
        var holder = new SceneObject("Blocks") { renderer };
        holder.Transform.LocalPosition = new(0, 0, -100);
        holder.Place();
        Assert.False(renderer.IsSeen);

        renderer.Poses = [Matrix4x4.Identity, Matrix4x4.CreateScale(2) * Matrix4x4.CreateTranslation(0, 0, 100)];
        Assert.Equal(new Bounds(new(-2, -2, -101), new(2, 2, 2)), renderer.Bounds);
        Assert.True(renderer.IsSeen);

        Instance[] Shown() => [.. renderer.Crowd!.Of(renderer, holder.Transform.World)];
        var before = Shown();
        Assert.Equal([new(holder.Transform.World, renderer), new(Matrix4x4.CreateScale(2), renderer)], before);
        renderer.Tint = Colour.Black;
        Assert.All(Shown().Zip(before), pair => Assert.NotEqual(pair.First, pair.Second));
    }

    [Theory]
    [InlineData("#E2E30F")]
    [InlineData("#0A000080")]
    public void A_colour_is_written_as_it_is_read(string text)
    {
        Assert.True(Colour.TryParse(text, out var colour));
        Assert.Equal(text, colour.ToString());
    }

    sealed class Thing(string level, int order, float distance) : ISorted
    {
        public int SortingLayer => SortingLayers.Number(level);
        public int Order => order;
        public bool IsSeenBy(Camera? camera) => true;
        public void Draw(QuadBatch batch) { }
        public float Distance => distance;
    }

    [Fact]
    public void Things_are_drawn_by_level_then_order_then_from_far_to_near()
    {
        Thing[] things =
        [
            new("Default", short.MinValue, 1), new("Default", 0, 9), new("Default", 0, 2), new("Default", 0, 2), new("Default", short.MaxValue, 50),
            new("Particle", short.MinValue, 3), new("Particle", 20_000, 3),
        ];
        var queue = new SortedQueue<ISorted>();
        foreach (int i in (int[])[5, 2, 0, 6, 3, 4, 1]) queue.Add(things[i], ISorted.Rank(things[i]), things[i].Distance);
        Assert.Equal(things, queue.InOrder().ToArray());
    }
}
