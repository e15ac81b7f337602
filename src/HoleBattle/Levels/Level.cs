using System.Numerics;

namespace Dunnick.HoleBattle;

/// <summary>A level as its author has written it. Lists that the text leaves out are empty.</summary>
sealed class Level
{
    public eLevelTheme themeId { get; init; }

    /// <summary>The kind of battle that the level is made for.</summary>
    public eBattleMode battleMode { get; init; }

    public eDifficulty difficulty { get; init; }

    /// <summary>Seconds to win it.</summary>
    public int time { get; init; }

    // How many bombs, fuel cans and coins are strewn over the level points: at least and at most, none unless both are at least 1.
    public int bMin { get; init; }
    public int bMax { get; init; }
    public int eMin { get; init; }
    public int eMax { get; init; }
    public int cMin { get; init; }
    public int cMax { get; init; }

    /// <summary>Full of things as it is: nothing is laid out below its toys.</summary>
    public bool isBare { get; init; }

    public MapData mapData { get; init; } = new();
    public List<PropMissionData> mission { get; init; } = [];
    public List<LevelZoneData> zones { get; init; } = [];
    public List<LevelPointData> points { get; init; } = [];
    public List<PropPatternData> patterns { get; init; } = [];
    public List<PropPlacementBundleData> propBundles { get; init; } = [];

    /// <summary>Every kind of toy that the level places.</summary>
    public IEnumerable<string> PropIds => patterns.Select(pattern => pattern.pId).Concat(propBundles.Select(bundle => bundle.pId)).Distinct();
}

/// <summary>How hard a level is.</summary>
enum eDifficulty
{
    NORMAL = 0,
    HARD = 1,
    SUPER_HARD = 2,
}

/// <summary>What a battle is about.</summary>
enum eBattleMode
{
    /// <summary>Swallow what is asked for.</summary>
    STAGE = 0,

    /// <summary>Swallow as much gold as possible.</summary>
    BONUS_GOLD = 1,
}

/// <summary>The ground of a level.</summary>
sealed class MapData
{
    public Vector3 pos { get; init; }
    public Vector3 tilePos { get; init; }
    public Vector3 decoPos { get; init; }
    public List<TileData> tiles { get; init; } = [];
    public List<TileData> decos { get; init; } = [];

    public void AddTile(string tileId, Vector3 position) => Add(tiles, tileId, position);
    public void AddDeco(string tileId, Vector3 position) => Add(decos, tileId, position);

    static void Add(List<TileData> to, string tileId, Vector3 position)
    {
        if (to.Find(tile => tile.tId == tileId) is not { } tile) to.Add(tile = new() { tId = tileId });
        tile.p.Add(position);
    }
}

/// <summary>All places of one tile.</summary>
sealed class TileData
{
    public string tId { get; init; } = "";
    public List<Vector3> p { get; init; } = [];
}

/// <summary>A kind of toy that has to be swallowed; all of them that stand on the map.</summary>
/// <param name="b">Pays a fever star.</param>
/// <param name="c">How many the author has counted.</param>
sealed record PropMissionData(string pId, bool b, int c);

/// <summary>A place that things can stand in relation to.</summary>
/// <param name="id">Never 0: that means no zone.</param>
sealed record LevelZoneData(int id, Vector3 p);

/// <summary>A place, or a box, where special things may appear.</summary>
/// <param name="s">The box's size.</param>
/// <param name="fp">Taken first.</param>
/// <param name="rd">Anywhere in the box, turned anyhow.</param>
/// <param name="dy">Harder to get at: left out when the player is to have it easier.</param>
sealed record LevelPointData(eLevelPointType t, int zId, Vector3 p, Vector3 s, bool fp, bool rd, bool dy);

enum eLevelPointType
{
    COMMON = 0,
    BOMB = 1,
}

/// <summary>Toys of one kind that stand in a figure, or move in it. Marks of the value 1 are on.</summary>
sealed record PropPatternData
{
    public int type { get; init; }
    public int zId { get; init; }
    public string pId { get; init; } = "";
    public Vector3 pos { get; init; }

    /// <summary>The size of the figure.</summary>
    public Vector3 sz { get; init; }

    /// <summary>The room between two toys.</summary>
    public Vector3 sp { get; init; }

    /// <summary>How each toy is turned.</summary>
    public Vector3 rot { get; init; }

    /// <summary>How the figure is turned.</summary>
    public Vector3 gRot { get; init; }

    public int fill { get; init; }

    /// <summary>1 looks to the middle, 2 the other way.</summary>
    public int lc { get; init; }

    /// <summary>Each layer is narrower than the one below.</summary>
    public int py { get; init; }

    public int mv { get; init; }
    public int mvspdType { get; init; }
    public int mvType { get; init; }
    public int mvdir { get; init; }
}

/// <summary>Toys of one kind that stand where they were put by hand.</summary>
sealed class PropPlacementBundleData
{
    public string pId { get; init; } = "";
    public List<PropPlacement> placements { get; init; } = [];
}

/// <param name="z">The zone, 0 for none.</param>
readonly record struct PropPlacement(Vector3 p, Vector3 r, int z);
