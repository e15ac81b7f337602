using Content.Interface;
using Content.Modelling;
using SkiaSharp;

namespace Content.Icons;

/// <summary>The faces and frames of profiles. Numbers stand in the design tables: never change them.</summary>
public static class AvatarShelf
{
    const int Size = 256;
    const float Bleed = 24;       // crowns and stars reach beyond a frame

    /// <summary>The first stands for the picture of the player's own account until that is loaded.</summary>
    static readonly (Func<Solid> Head, uint Back, float Size)[] heads =
    [
        (Icons.Heads.Person, 0xD8DBE8, 1.2f), (Icons.Heads.Bear, 0xFFE08A, .94f), (Icons.Heads.Bunny, 0xFF9DBD, .96f),
        (Icons.Heads.Cat, 0xFFD0E4, .96f), (Icons.Heads.Dog, 0x6CC4F8, 1.06f), (Icons.Heads.Panda, 0x9FE07A, .94f),
        (Icons.Heads.Fox, 0x8FE0D2, .96f), (Icons.Heads.Frog, 0xFFD24A, .94f), (Icons.Heads.Pig, 0xB9E4FF, .94f),
        (Icons.Heads.Penguin, 0xFFB06A, .98f), (Icons.Heads.Lion, 0x7F9BF4, 1.02f), (Icons.Heads.Elephant, 0xFFF0B8, 1.12f),
        (Icons.Heads.Chick, 0xC79BFF, .94f), (Icons.Heads.Monkey, 0xC4EC7C, 1.06f), (Icons.Heads.Unicorn, 0x9A86F2, 1.1f),
        (Icons.Heads.Owl, 0xFFDCA0, .94f), (Icons.Heads.Dino, 0xFF9F8C, 1f),
    ];

    static readonly Func<Solid>[] frames =
        [Rings.Plain, Rings.Pearls, Rings.Candy, Rings.Wreath, Rings.Silver, Rings.Golden, Rings.Hearts, Rings.Royal];

    /// <summary>The bare head of a profile's face, half turned to the right: for whoever drives in the race. The stand-in has none.</summary>
    public static string Driver(int avatar) => $"Racer_Head_{avatar}";

    public static IEnumerable<Art> All =>
    [
        .. heads.Skip(1).Select((avatar, i) => IconShelf.Baked(Driver(1001 + i), Size, Size, () => IconPainter.Paint(avatar.Head().At(0, -.25f, 0), Size, yaw: -28, pitch: 6, reach: 1.4f))),
        .. heads.Select((avatar, i) => IconShelf.Baked($"Avatar_{1000 + i}", Size, Size, () =>
            Face(avatar.Head(), Strokes.Rgb(avatar.Back), avatar.Size))),
        .. frames.Select((ring, i) => IconShelf.Baked($"Frame_{2001 + i}", Size, Size, () => IconPainter.Paint(ring(),
            (int)(Size + 2 * Bleed), yaw: 0, pitch: 0, line: Size * IconPainter.Line, reach: 1 + 2 * Bleed / Size), Bleed)),
    ];

    /// <summary>A head before a round field that fills the picture.</summary>
    static SKBitmap Face(Solid head, SKColor back, float size)
    {
        var picture = new SKBitmap(new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Premul));
        picture.Erase(SKColors.Transparent);
        using var canvas = new SKCanvas(picture);
        SKRect area = new(1, 1, Size - 1, Size - 1);
        using var round = new SKRoundRect(area, Size / 2f);
        canvas.ClipRoundRect(round, antialias: true);
        canvas.Field(area, Size / 2f, back.Mix(SKColors.White, .35f), back);
        using var toy = IconPainter.Paint(head, (int)(Size * size), yaw: 10, pitch: 6, line: Size * IconPainter.Line);
        canvas.DrawBitmap(toy, (Size - toy.Width) / 2f, Size * (size > 1.15f ? .02f : .52f - size / 2), SKSamplingOptions.Default);
        return picture;
    }
}
