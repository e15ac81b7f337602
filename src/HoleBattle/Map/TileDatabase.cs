/*
 * Each level theme is mapped to a town look, and themes of the same look share their tile
 * references. The constructor only makes the references; the preload methods load what is asked
 * for, and the getters hand out templates that are already there, or null. A caller therefore
 * preloads before it asks, as TileMap does: it unloads everything, preloads a level's tiles and
 * theme, and then places them.
 */
using Content.Scenery;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>What towns are laid with: a ground, a way across it and what lies around, by theme; tiles also by their id.</summary>
sealed class TileDatabase
{
    /// <param name="look">How everything else looks that belongs to the town.</param>
    /// <param name="deco">The way.</param>
    /// <param name="bg">What lies around the town.</param>
    public sealed record TileByThemeInfo(eLevelTheme theme, TownTheme look, TileReference tile, TileReference deco, TileReference bg);

    public static TileDatabase Inst { get; } = new();

    readonly List<TileByThemeInfo> tileByThemes = [];
    readonly List<TileReference> tiles = [];

    TileDatabase()
    {
        // Fruits and Vegetables, for instance, both look like Garden and get the same three
        // references, so loading for one theme loads for the other.
        foreach (var themes in Enum.GetValues<eLevelTheme>().GroupBy(LookOf))
        {
            TileReference ground = new(TileTemplates.Ground(themes.Key)), way = new(TileTemplates.Way(themes.Key)),
                around = new(TileTemplates.Around(themes.Key));
            // The surroundings stay out of this list: Find doesn't know their id, and they are
            // reached through their theme alone.
            tiles.AddRange([ground, way]);
            tileByThemes.AddRange(themes.Select(theme => new TileByThemeInfo(theme, themes.Key, ground, way, around)));
        }
    }

    static TownTheme LookOf(eLevelTheme theme) => theme switch
    {
        eLevelTheme.Fruits or eLevelTheme.Vegetables => TownTheme.Garden,
        eLevelTheme.Gold => TownTheme.Beach,
        eLevelTheme.SweetHome => TownTheme.Winter,
        eLevelTheme.Foods_Dessert or eLevelTheme.Drinks => TownTheme.Candy,
        eLevelTheme.SportsActivity => TownTheme.Sports,
        eLevelTheme.ToyCastle => TownTheme.Castle,
        eLevelTheme.AnimalFreinds => TownTheme.Farm,
        _ => TownTheme.Street,
    };

    // ---- loading ------------------------------------------------------------------------------------------------------

    public async Task PreloadTiles(IEnumerable<string> tileIds)
    {
        // An unknown id is logged and skipped while the others still load. An id that comes twice
        // is loaded once, since its reference keeps the handle.
        List<Task> loads = [];
        foreach (var id in tileIds)
            if (Find(id) is { } tile) loads.Add(tile.Load());
            else Log.Error($"Tile not found in database: {id}");
        await Task.WhenAll(loads);
    }

    public async Task PreloadThemeTiles(eLevelTheme theme)
    {
        if (GetThemeInfo(theme) is { } info) await Task.WhenAll(info.tile.Load(), info.deco.Load(), info.bg.Load());
    }

    public void UnloadAllTiles()
    {
        foreach (var tile in tiles) tile.Release();
        // Themes of one look release the same reference again; after the first time its handle is
        // null and nothing more happens.
        foreach (var info in tileByThemes) info.bg.Release();
    }

    // ---- looking up ---------------------------------------------------------------------------------------------------

    /// <summary>Null for one that there isn't, or that was not loaded before.</summary>
    public Template? GetTile(string tileId)
    {
        if (Find(tileId) is not { } tile) Log.Error($"Tile not found: {tileId}");
        else if (tile.Asset == null) Log.Error($"Tile reference is not loaded: {tileId}");
        else return tile.Asset;
        return null;
    }

    public TileByThemeInfo? GetThemeInfo(eLevelTheme theme)
    {
        // The constructor makes an entry for every named theme, so only a value outside the enum
        // ends in the error and null.
        if (tileByThemes.Find(info => info.theme == theme) is { } found) return found;
        Log.Error($"Tile theme not found: {theme}");
        return null;
    }

    /// <summary>
    /// Null also while the tile isn't loaded, and that case isn't logged. TileMap.Lay then goes by
    /// each tile's own id.
    /// </summary>
    public Template? GetThemeTile(eLevelTheme theme) => GetThemeInfo(theme)?.tile.Asset;
    public Template? GetThemeDeco(eLevelTheme theme) => GetThemeInfo(theme)?.deco.Asset;
    public Template? GetThemeBg(eLevelTheme theme) => GetThemeInfo(theme)?.bg.Asset;

    TileReference? Find(string tileId) => tiles.Find(tile => tile.Id == tileId);
}
