using System.Numerics;
using Dunnick.Common;
using Dunnick.InGame.Prop;
using Engine;

namespace Dunnick.InGame;

/// <content>How the props of a stage get onto the field.</content>
public sealed partial class InGameContext
{
    const int Tries = 100;
    const float Air = .1f, Raise = .5f, LeastRadius = .5f, AbovePile = 1, Haste = 10;

    // The first stage always looks the same.
    const int GridSide = 3;
    const float GridSpacing = 3.5f, GridJitter = .5f;

    /// <summary>Makes the stage's props and spreads them in the air, from where they fall.</summary>
    public void GenerateProps()
    {
        if (EnterInfo == null)
        {
            Log.Warning("[InGameContext] EnterInfo/StageInfo is null. GenerateProps aborted.");
            return;
        }
        foreach (var entry in EnterInfo.StageInfo.StagePropList) Spawn(entry);
        var props = AllProps!;
        if (EnterInfo.StageInfo.StageId == 1)
        {
            var grid = GenerateGridPositions(GridSide, GridSide, GridSpacing, GridJitter, CreateArea.Centre);
            for (int i = 0; i < props.Count; i++) props[i].Transform.Position = grid[i % grid.Length];
            return;
        }
        var (min, max) = CreateArea.For(props.Count);
        var places = Spread([.. props.Select(prop => EstimateRadius(prop) + Air)], min, max, GlobalRandom!);
        for (int i = 0; i < props.Count; i++)
        {
            props[i].Transform.Position = places[i] + Vector3.UnitY * Raise;
            props[i].propRigidbody.Velocity = -Vector3.UnitY * Haste; // nobody likes to wait for the last ones
        }
    }

    void Spawn(StagePropData entry)
    {
        if (Facade.PropDB.GetProp(entry.propType) is not { } template) return;
        for (int i = 0; i < entry.propCount; i++)
        {
            var made = template.Build();
            made.Name = $"Prop_{entry.propType}_{i}";
            made.Transform.LocalRotation = Dice.Rotation();
            var prop = made.Get<InGameNormalProp>()!;
            prop.SetContext(this);
            prop.SetIsMissionProp(Missions!);
            made.Place(StageRoot.Object);
            AllProps!.Add(prop);
        }
    }

    /// <summary>Drops special props onto the pile.</summary>
    public void GenerateSpecialProps(PropType propType, int count)
    {
        if (Facade.PropDB.GetProp(propType) is not { } template) return;
        float top = AllProps!.Count == 0 ? 0 : AllProps.Max(prop => prop.Transform.Position.Y);
        var (min, max) = CreateArea.For(AllProps.Count);
        for (int i = 0; i < count; i++)
        {
            var made = template.Build();
            made.Name = $"Special_{propType}_{i}";
            made.Transform.LocalRotation = Dice.Rotation();
            made.Transform.LocalPosition = new(GlobalRandom!.Next(min.X, max.X), top + AbovePile, GlobalRandom!.Next(min.Z, max.Z));
            var prop = made.Get<PropBase>()!;
            prop.SetContext(this);
            made.Place(StageRoot.Object);
            AllSpecialProps!.Add(prop);
        }
    }

    /// <summary>A toy that has got out would make the stage impossible: it falls in again from above the pile.</summary>
    void BringBackStrays()
    {
        foreach (var prop in AllProps!)
        {
            if (!prop.IsInField || !prop.IsIdle) continue;
            var at = prop.Transform.Position;
            if (at.Y > StageLayout.Lowest && MathF.Abs(at.X) < StageLayout.HalfWidth + 1 && MathF.Abs(at.Z) < StageLayout.HalfDepth + 1) continue;
            prop.propRigidbody.Velocity = default;
            prop.Transform.Position = CreateArea.Centre with { Y = CreateArea.For(AllProps!.Count).Max.Y };
        }
    }

    /// <summary>Points of a grid around a middle, each moved a little.</summary>
    public static Vector3[] GenerateGridPositions(int rows, int columns, float spacing, float randomRange, Vector3 start)
    {
        var points = new Vector3[rows * columns];
        for (int i = 0; i < points.Length; i++)
        {
            var jitter = Dice.InDisc() * randomRange;
            points[i] = start + new Vector3(
                (i % columns - (columns - 1) / 2f) * spacing + jitter.X, 0, (i / columns - (rows - 1) / 2f) * spacing + jitter.Y);
        }
        return points;
    }

    /// <summary>The room a prop needs while it falls.</summary>
    public static float EstimateRadius(PropBase prop)
    {
        float radius = 0;
        if (prop.Object.GetBelow<Collider>(includeInactive: true) is { } collider)
        {
            var scale = collider.Transform.Scale;
            var (min, max) = collider.Bounds;
            radius = collider is SphereCollider ball
                ? ball.Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z))
                : (max - min).Length() / 2 * .7f;
        }
        else if (prop.Object.GetBelow<Renderer>(includeInactive: true) is { } renderer) radius = renderer.Bounds.Size.Length() / 2 * .6f;
        return MathF.Max(radius, LeastRadius);
    }

    /// <summary>
    /// Throws balls of these radii into a box so that none touches another. One that finds no free place after two hundred tries is put
    /// anywhere, and the others take no notice of it.
    /// </summary>
    public static Vector3[] Spread(float[] radii, Vector3 min, Vector3 max, Random random)
    {
        var places = new Vector3[radii.Length];
        float largest = radii.Length == 0 ? 0 : radii.Max(), cell = largest / MathF.Sqrt(3);
        var taken = new Dictionary<(int, int, int), List<int>>(radii.Length * 2);
        Vector3 Draw() => new(random.Next(min.X, max.X), random.Next(min.Y, max.Y), random.Next(min.Z, max.Z));

        for (int i = 0; i < radii.Length; i++)
        {
            float whole = radii[i];
            bool found = false;
            for (int attempt = 0; attempt < 2 * Tries && !found; attempt++)
            {
                if (attempt == Tries) radii[i] = MathF.Max(whole - Air, 0);
                places[i] = Draw();
                found = IsFreeSpatial(places[i], i, radii, places, taken, cell, largest);
            }
            radii[i] = whole;
            if (found) RegisterSpatial(i, places[i], taken, cell);
            else places[i] = Draw();
        }
        return places;
    }

    static (int, int, int) Hash(Vector3 p, float cell) =>
        ((int)MathF.Floor(p.X / cell), (int)MathF.Floor(p.Y / cell), (int)MathF.Floor(p.Z / cell));

    static void RegisterSpatial(int idx, Vector3 p, Dictionary<(int, int, int), List<int>> grid, float cell)
    {
        var key = Hash(p, cell);
        if (!grid.TryGetValue(key, out var here)) grid[key] = here = new(4);
        here.Add(idx);
    }

    static bool IsFreeSpatial(
        Vector3 p, int idx, float[] radii, Vector3[] positions, Dictionary<(int, int, int), List<int>> grid, float cell, float largest)
    {
        var (x, y, z) = Hash(p, cell);
        int reach = (int)MathF.Ceiling((radii[idx] + largest) / cell);
        for (int i = x - reach; i <= x + reach; i++)
            for (int j = y - reach; j <= y + reach; j++)
                for (int k = z - reach; k <= z + reach; k++)
                    if (grid.TryGetValue((i, j, k), out var here))
                        foreach (int other in here)
                        {
                            float apart = radii[idx] + radii[other];
                            if (Vector3.DistanceSquared(p, positions[other]) < apart * apart) return false;
                        }
        return true;
    }
}
