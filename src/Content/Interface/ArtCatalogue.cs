using System.Collections.Frozen;
using Content.Icons;
using Content.Scenery;

namespace Content.Interface;

/// <summary>Every drawn picture of the game by its name.</summary>
public static class ArtCatalogue
{
    static readonly FrozenDictionary<string, Art> ByName =
        Enumerable.Concat(Buttons.All, Panels.All).Concat(Ribbons.All).Concat(Meters.All).Concat(Cells.All).Concat(Signs.All).Concat(IconShelf.All).Concat(AvatarShelf.All)
            .Concat(StillLifes.All).Concat(Guides.All).Concat(Lights.All).Concat(Backdrops.All)
            .ToFrozenDictionary(art => art.Name);

    public static IEnumerable<Art> All => ByName.Values.OrderBy(art => art.Name, StringComparer.Ordinal);

    public static Art? Find(string name) => ByName.GetValueOrDefault(name);
}
