using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>
/// Steers the way a child would: to the nearest thing that fits, goals first, around corners and bombs. What won't fall is
/// left alone until the hole has grown.
/// </summary>
/// <param name="looksAround">Seconds before each new way.</param>
sealed class SteeringPlayer(BattleControllerBase battle, float looksAround = 0)
{
    const float Fits = .85f, Squeezes = 1.1f, Patience = 2.5f, Sulking = 6, LoveOfGoals = 2.5f, Fear = 1.3f, Danger = .5f, Wriggle = .25f;

    readonly double start = Time.Scaled;
    readonly Dictionary<PropBehaviour, float> shunned = [];

    /// <summary>The hole's radius when such a toy lay over it and did not fall.</summary>
    readonly Dictionary<string, float> tooLarge = [];

    PropBehaviour? wanted;
    float bored, wriggling, ready;
    Vector2 before;
    bool isSideways;

    Hole Hole => battle.Hole;
    float Now => (float)(Time.Scaled - start);

    public void Steer()
    {
        if (wanted is not { IsEaten: false, Object.IsActive: true } || Now > bored)
        {
            if (wanted is { IsEaten: false }) GiveUp(wanted);
            wanted = Choose();
            ready = Now + looksAround;
            bored = ready + Patience + (wanted == null ? 0 : Far(wanted) / Hole.MaxSpeed * 2);
        }
        if (wanted == null || Now < ready)
        {
            UIJoystick.Steered = default;
            return;
        }
        var way = Next(Flat(wanted.Middle)) - Hole.PositionXZ;
        UIJoystick.Steered = PastBombs(way.Length() < .2f ? Shake() : Unstuck(Vector2.Normalize(way)));
        before = Hole.PositionXZ;
    }

    /// <summary>Around and around, until what has jammed comes loose.</summary>
    Vector2 Shake() => new(MathF.Cos(Now * 9), MathF.Sin(Now * 9));

    void GiveUp(PropBehaviour prop)
    {
        shunned[prop] = Now + Sulking;
        if (Far(prop) < Hole.Radius / 2) tooLarge[prop.Prop.propId] = Hole.Radius;
    }

    PropBehaviour? Choose() => battle.Map.Props.Where(prop => !prop.IsEaten && prop.Object.IsActive && prop.SpecialType != eSpecialProp.Special_Bomb
        && Tightness(prop) < Squeezes && shunned.GetValueOrDefault(prop) < Now).MinBy(Price);

    float Far(PropBehaviour prop) => Vector2.Distance(Flat(prop.Middle), Hole.PositionXZ);

    float Tightness(PropBehaviour prop) => prop.MaxBoundsSizeXZ / (2 * Hole.Radius);

    /// <summary>Stars, clocks and lightning look like sweets.</summary>
    static bool IsTreat(PropBehaviour prop) => prop.SpecialType is eSpecialProp.Special_Fever or eSpecialProp.Special_Clock or eSpecialProp.Special_Lightning;

    /// <summary>The way there, dearer for what hardly fits, has jammed before or lies beside a bomb.</summary>
    float Price(PropBehaviour prop)
    {
        bool isWanted = IsTreat(prop) || battle.Missions.GetValueOrDefault(prop.Prop.propId) is { IsCompleted: false };
        float price = (Far(prop) + 1) / (isWanted ? LoveOfGoals : MathF.Sqrt(prop.cost + prop.gold + .1f));
        if (Tightness(prop) > Fits) price *= 3;
        if (tooLarge.GetValueOrDefault(prop.Prop.propId) >= Hole.Radius) price *= 20;
        if (!IsSafe(Flat(prop.Middle))) price *= 50;
        return price;
    }

    // ---- the way there ------------------------------------------------------------------------------------------------

    /// <summary>The goal itself, or else the last corner in sight on the shortest way to it.</summary>
    Vector2 Next(Vector2 goal)
    {
        if (IsFree(Hole.PositionXZ, goal)) return goal;
        var (from, to) = (Cell(Hole.PositionXZ), Cell(goal));
        Dictionary<(int, int), (int, int)> towards = new() { [to] = to };
        Queue<(int X, int Z)> open = new([to]);
        while (open.TryDequeue(out var cell) && !towards.ContainsKey(from))
            foreach (var next in ((int, int)[])[(cell.X + 1, cell.Z), (cell.X - 1, cell.Z), (cell.X, cell.Z + 1), (cell.X, cell.Z - 1)])
                if (IsSafe(Flat(Place(next))) && towards.TryAdd(next, cell)) open.Enqueue(next);
        if (!towards.ContainsKey(from)) return goal;
        var step = towards[from];
        while (towards[step] != step && IsFree(Hole.PositionXZ, Flat(Place(towards[step])))) step = towards[step];
        return Flat(Place(step));
    }

    bool IsFree(Vector2 from, Vector2 to)
    {
        int steps = (int)(Vector2.Distance(from, to) / .5f) + 1;
        return Enumerable.Range(1, steps).All(i => IsSafe(Vector2.Lerp(from, to, (float)i / steps)));
    }

    bool IsSafe(Vector2 place) =>
        battle.Map.Ground.Contains(new(place.X, 0, place.Y)) && Bombs.All(bomb => Vector2.Distance(Flat(bomb.Middle), place) > Hole.Radius + Danger);

    IEnumerable<PropBehaviour> Bombs => battle.Map.Props.Where(prop => prop is { SpecialType: eSpecialProp.Special_Bomb, IsEaten: false });

    /// <summary>Bombs sink slowly: who turns aside at their rim is safe.</summary>
    Vector2 PastBombs(Vector2 way)
    {
        foreach (var bomb in Bombs)
        {
            var there = Flat(bomb.Middle) - Hole.PositionXZ;
            if (there.Length() > Hole.Radius + Fear || Vector2.Dot(there, way) <= 0) continue;
            if (there.Length() < Hole.Radius + Danger) return -Vector2.Normalize(there);
            Vector2 aside = Vector2.Normalize(new(there.Y, -there.X));
            way = Vector2.Dot(aside, way) < 0 ? -aside : aside;
        }
        return way;
    }

    /// <summary>A wall straight ahead stops the hole; along it there is always a way.</summary>
    Vector2 Unstuck(Vector2 way)
    {
        if (Now > wriggling && Vector2.Distance(before, Hole.PositionXZ) < .001f)
        {
            isSideways = !isSideways;
            wriggling = Now + Wriggle;
        }
        return Now > wriggling ? way : Vector2.Normalize(isSideways ? new(way.X, 1e-4f) : new(1e-4f, way.Y));
    }

    static (int X, int Z) Cell(Vector2 place) => ((int)MathF.Round(place.X / Ground.Tile), (int)MathF.Round(place.Y / Ground.Tile));
    static Vector3 Place((int X, int Z) cell) => new Vector3(cell.X, 0, cell.Z) * Ground.Tile;
    static Vector2 Flat(Vector3 place) => new(place.X, place.Z);
}
