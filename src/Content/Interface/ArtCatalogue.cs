using System.Collections.Frozen;
using Content.Icons;
using Content.Scenery;

namespace Content.Interface;

/// <summary>Every drawn picture of the game by its name.</summary>
public static class ArtCatalogue
{
    static readonly IEnumerable<Art>[] Shelves =
    [
        Buttons.All, Panels.All, Ribbons.All, Meters.All, Cells.All, Signs.All, GiftCards.All, Prints.All, Lights.All,
        IconShelf.All, AvatarShelf.All, StillLifes.All, Guides.All, Backdrops.All,
    ];

    static readonly FrozenDictionary<string, Art> ByName = Shelves.SelectMany(arts => arts).ToFrozenDictionary(art => art.Name);

    public static IEnumerable<Art> All => ByName.Values.OrderBy(art => art.Name, StringComparer.Ordinal);

    public static Art? Find(string name) => ByName.GetValueOrDefault(name);
}
