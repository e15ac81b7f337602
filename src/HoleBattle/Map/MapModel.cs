using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>The town that is played in, and every toy in it.</summary>
sealed class MapModel : Component
{
    readonly Dictionary<int, Transform> zones = [];

    /// <summary>All toys of the battle, the swallowed ones too.</summary>
    public List<PropBehaviour> Props { get; } = [];

    /// <summary>Where special toys may appear.</summary>
    public List<LevelPoint> LevelPoints { get; } = [];

    public Ground Ground { get; private set; } = null!;

    public async Task Init(Level level)
    {
        await ToyBox.Prepare([.. level.PropIds, .. Enum.GetNames<eSpecialProp>().Where(ToyBox.Knows)]);
        Object.Add(TownScenery.Build(Ground = new(level)));
        foreach (var zone in level.zones) zones[zone.id] = Anchor($"Zone {zone.id}", zone.p);
        LevelPoints.AddRange(level.points.Select(point => new LevelPoint(point, point.p + (point.zId == 0 ? default : zones[point.zId].Position))));
        foreach (var bundle in level.propBundles)
            foreach (var (place, turn, zone) in bundle.placements) SpawnProp(bundle.pId, zone, place, turn);
    }

    public void Clear() => Props.Clear();

    /// <summary>Places a toy, seen from its zone if it has one. Nothing when there is no such toy or zone.</summary>
    public PropBehaviour? SpawnProp(string propId, int zoneId, Vector3 position, Vector3 rotation)
    {
        if (!ToyBox.Knows(propId))
        {
            Log.Error($"Prop {propId} not found");
            return null;
        }
        if (zoneId != 0 && !zones.ContainsKey(zoneId))
        {
            Log.Error($"LevelZone {zoneId} not found");
            return null;
        }
        var prop = ToyBox.Make(propId);
        prop.Transform.Position = (zoneId == 0 ? default : zones[zoneId].Position) + position;
        prop.Transform.LocalAngles = rotation;
        Object.Add(prop.Object);
        Props.Add(prop);
        return prop;
    }

    Transform Anchor(string name, Vector3 place)
    {
        var anchor = SceneObject.Create(name, Object);
        anchor.Transform.Position = place;
        return anchor.Transform;
    }
}
