using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>The town that is played in, and every toy in it.</summary>
sealed class MapModel : Component
{
    /// <summary>Where things stand that are placed in relation to a zone. None lies at 0.</summary>
    readonly Dictionary<int, Vector3> zones = new() { [0] = default };

    /// <summary>All toys of the battle, the swallowed ones too.</summary>
    public List<PropBehaviour> Props { get; } = [];

    /// <summary>Where special toys may appear.</summary>
    public List<LevelPoint> LevelPoints { get; } = [];

    public Ground Ground { get; private set; } = null!;

    public async Task Init(Level level)
    {
        await Task.WhenAll(ToyBox.Prepare(level.PropIds.Concat(Enum.GetNames<eSpecialProp>()).Where(ToyBox.Knows)), TileMap.Preload(level));
        Life.ThrowIfCancellationRequested(); // another town has taken its place meanwhile
        InitMap(level);
        foreach (var (id, place) in level.zones) zones[id] = place;
        foreach (var point in level.points)
            if (TryFind(point.zId, out var zone)) LevelPoints.Add(new(point, zone + point.p));
        foreach (var pattern in level.patterns) SpawnPropPattern(pattern);
        int moving = Props.Count;
        foreach (var bundle in level.propBundles)
            foreach (var (place, turn, zone) in bundle.placements) SpawnProp(bundle.pId, zone, place, turn);
        if (!level.isBare) Object.Add(LaidOut.Build(Ground, level.mapData.decos.SelectMany(tile => tile.p), Props[moving..]));
    }

    void InitMap(Level level)
    {
        Ground = new(level);
        var grid = TileMap.Place(level, Object);
        RuleTilesController.GenerateRuleTiles(grid);
        RuleTilesController.BakeRuleTiles(grid);
        TileMap.AddBackground(level.themeId, Ground.Land, grid.Object);
        Object.Add(TownScenery.Build(Ground));
    }

    public void Clear() => Props.Clear();

    public void Remove(Predicate<PropBehaviour> which)
    {
        var removed = Props.FindAll(which);
        Props.RemoveAll(removed.Contains);
        foreach (var prop in removed) prop.Object.Destroy();
    }

    /// <summary>Places a toy, seen from its zone if it has one. Nothing when there is no such toy or zone.</summary>
    public PropBehaviour? SpawnProp(string propId, int zoneId, Vector3 position, Vector3 rotation) =>
        IsKnown(propId) && TryFind(zoneId, out var zone) ? Place(ToyBox.Make(propId), zone + position, Angles.ToRotation(rotation)) : null;

    /// <summary>Places a figure of toys; when it moves, it goes on until the last of them is taken.</summary>
    public void SpawnPropPattern(PropPatternData pattern)
    {
        if (!IsKnown(pattern.pId) || !TryFind(pattern.zId, out var zone)) return;
        var middle = zone + pattern.pos;
        var turn = Angles.ToRotation(pattern.gRot);
        List<PropBehaviour> moving = [];
        foreach (var (place, rotation, isMoving) in PatternLayout.Of(pattern, ToyBox.Make(pattern.pId).Sides / 2))
        {
            var prop = Place(ToyBox.Make(pattern.pId), middle + Vector3.Transform(place, turn), turn * rotation);
            if (isMoving) moving.Add(prop);
        }
        if (pattern.mv == 1 && moving.Count > 0)
            SceneObject.Create($"Pattern of {pattern.pId}", Object).Add(new PropsPattern(pattern, middle, moving));
    }

    PropBehaviour Place(PropBehaviour prop, Vector3 position, Quaternion rotation)
    {
        prop.Transform.SetPose(position, rotation);
        Object.Add(prop.Object);
        Props.Add(prop);
        return prop;
    }

    static bool IsKnown(string propId)
    {
        if (ToyBox.Knows(propId)) return true;
        Log.Error($"Prop {propId} not found");
        return false;
    }

    bool TryFind(int zoneId, out Vector3 place)
    {
        if (zones.TryGetValue(zoneId, out place)) return true;
        Log.Error($"LevelZone {zoneId} not found");
        return false;
    }
}
