using System.Numerics;
using Content.Interface;
using SkiaSharp;

namespace Content.Effects;

/// <summary>What particles can do: bursts, fountains, trails and glows, in the world and between widgets.</summary>
static class ParticleShowcase
{
    static readonly Colour[] sweets = [Colour.Rgb(0xFF5E50), Colour.Rgb(0xFFC43A), Colour.Rgb(0x4FC3FF), Colour.Rgb(0x8EDB3E), Colour.Rgb(0xFF7CC0)];

    /// <summary>Flies in a circle.</summary>
    sealed class Circling : Component
    {
        protected override void OnUpdate()
        {
            var (sin, cos) = MathF.SinCos((float)Time.Scaled * 2.5f);
            Transform.LocalPosition = new(cos * 1.8f, 1.2f + sin * 1.2f, 0);
        }
    }

    [Showcase("particles")]
    static SceneObject Build()
    {
        Sprite glow = Load(Lights.SoftGlow), sparkle = Load(Lights.Sparkle);
        var burst = new ParticleRecipe
        {
            Burst = 14, Duration = 1.2f, Loops = true, Speed = (3, 5), Drag = 4, Pull = new(0, -3, 0), Life = (.6f, .9f), Size = (.35f, .6f),
            Growth = Curve.Through((0, .3f), (.15f, 1), (1, 0)), Angle = (0, 360), Spin = (-180, 180), Colours = sweets, Sprites = [sparkle],
        };
        var confetti = new ParticleRecipe
        {
            Rate = 60, Loops = true, Spread = 14, Speed = (6, 8), Pull = new(0, -9, 0), Life = 1.6f, Size = (.1f, .16f), Angle = (0, 360),
            Spin = (-600, 600), Colours = sweets,
        };
        var fire = new ParticleRecipe
        {
            Rate = 50, Loops = true, Form = ParticleForm.Ball, Area = new(.25f, .05f, .25f), Spread = 8, Speed = (.8f, 1.6f), Life = (.5f, .9f),
            Size = (.5f, .8f), Growth = Curve.Through((0, .6f), (1, .1f)), IsGlowing = true, Sprites = [glow],
            Colours = [Colour.Rgb(0xFF8A30), Colour.Rgb(0xFFB840)],
        };
        var rain = new ParticleRecipe
        {
            Rate = 40, Loops = true, Form = ParticleForm.Box, Area = new(1.2f, 0, 0), Direction = -Vector3.UnitY, Spread = 4, Speed = (5, 7), Life = .5f,
            Size = .04f, Stretch = .06f, Colours = [Colour.Rgb(0xBFE6FF)],
        };
        var halo = new ParticleRecipe
        {
            Rate = 24, Loops = true, IsFlat = true, Form = ParticleForm.Shell, Area = new(230, 90, 0), FliesOutwards = true, Speed = (20, 70),
            Life = (.7f, 1.2f), Size = (40, 90), Growth = Curve.Through((0, 0), (.3f, 1), (1, 0)), Spin = (-90, 90), IsReal = true, Sprites = [sparkle],
        };

        var camera = new SceneObject("Camera") { new Camera { FieldOfView = 50, Background = Colour.Rgb(0x4A3A86) } };
        camera.Transform.LocalPosition = new(0, 0, -12);
        return new SceneObject("Particles")
        {
            camera,
            Place("Burst", new(-1.5f, 3.6f, 0), new ParticleSystem(burst)),
            Place("Confetti", new(1.5f, 1.6f, 0), new ParticleSystem(confetti)),
            Place("Fire", new(-1.5f, -.6f, 0), new ParticleSystem(fire)),
            Place("Rain", new(1.5f, 1, 0), new ParticleSystem(rain)),
            new SceneObject("Comet") { new Circling(), new Trail { Width = .4f, Seconds = .6f, Colour = Colour.Rgb(0xFFE268), IsGlowing = true } },
            new Widget(At.Fill(), "Page")
            {
                new Canvas(),
                new Widget(At.Bottom(460, 170, y: 300), "Halo") { new ParticleSystem(halo) },
                new ToyButton(Tone.Green, At.Bottom(460, 170, y: 300), new Button(), "Between widgets"),
            },
        };
    }

    static SceneObject Place(string name, Vector3 at, ParticleSystem system)
    {
        var made = new SceneObject(name) { system };
        made.Transform.LocalPosition = at;
        return made;
    }

    static Sprite Load(string name)
    {
        using var drawn = ArtCatalogue.Find(name)!.Draw();
        using var picture = SKImage.FromBitmap(drawn);
        return new Texture(picture, mipMaps: true);
    }
}
