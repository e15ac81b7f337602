using Content.Interface;
using Engine;
using SkiaSharp;

namespace Dunnick.InGame;

/// <summary>Drawn pictures for use in the world: a table cloth, a soft light.</summary>
static class SceneryPrint
{
    static readonly Dictionary<string, Texture> made = [];

    public static Texture Of(string art)
    {
        if (made.TryGetValue(art, out var known)) return known;
        using var drawn = ArtCatalogue.Find(art)!.Draw();
        using var picture = SKImage.FromBitmap(drawn);
        return made[art] = new(picture, mipMaps: true) { Repeats = true };
    }
}
