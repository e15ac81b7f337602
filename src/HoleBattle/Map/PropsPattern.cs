using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>
/// Keeps a figure of toys moving: around its middle, or each to the place of the next. A toy that the hole or a blast has got leaves it for good.
/// </summary>
sealed class PropsPattern : Component
{
    const float Near = .05f;

    readonly Vector3 middle;

    /// <summary>Degrees or units a second; below 0 to the left.</summary>
    readonly float speed;

    readonly bool isRail;
    readonly List<PropBehaviour> props;

    /// <summary>The places on the rail, and which one each toy is heading for.</summary>
    readonly Vector3[] stops;
    readonly int[] next;

    public PropsPattern(PropPatternData pattern, Vector3 middle, IReadOnlyList<PropBehaviour> moving)
    {
        this.middle = middle;
        isRail = pattern.mvType == (int)eMoveType.RAIL;
        speed = SpeedOf((eRotSpeedType)pattern.mvspdType) * (isRail ? 1 : 15) * (pattern.mvdir == 1 ? 1 : -1);
        props = isRail ? Chain(moving) : [.. moving];
        stops = [.. props.Select(prop => prop.Transform.Position)];
        next = [.. Enumerable.Range(0, props.Count)];
        foreach (var prop in props) prop.Rigidbody.IsKinematic = true;
    }

    static int SpeedOf(eRotSpeedType type) => type switch
    {
        eRotSpeedType.SLOW => 1,
        eRotSpeedType.NORMAL => 2,
        eRotSpeedType.FAST => 3,
        eRotSpeedType.VERY_FAST => 4,
        _ => 0,
    };

    /// <summary>From the first one on always to the nearest that is still open; the first itself is open until somebody comes back to it.</summary>
    static List<PropBehaviour> Chain(IReadOnlyList<PropBehaviour> moving)
    {
        List<PropBehaviour> open = [.. moving], chain = [];
        for (var current = moving[0]; open.Count > 0; open.Remove(current))
        {
            var from = current;
            current = open.Where(other => other != from)
                .MinBy(other => Vector3.DistanceSquared(other.Transform.Position, from.Transform.Position)) ?? from;
            chain.Add(current);
        }
        return chain;
    }

    protected override void OnUpdate()
    {
        bool isOver = true;
        for (int i = 0; i < props.Count; i++)
        {
            if (props[i] is not { IsGone: false, IsActiveted: false, IsEaten: false } prop) continue;
            isOver = false;
            if (isRail) Walk(prop, ref next[i]);
            else PropRotator.Turn(prop, middle, speed);
        }
        if (isOver) Object.Destroy();
    }

    void Walk(PropBehaviour prop, ref int stop)
    {
        Vector3 place = prop.Transform.Position, way = stops[stop] - place;
        float left = way.Length(), step = MathF.Min(MathF.Abs(speed) * Time.Delta, left);
        if (left - step >= Near)
        {
            prop.Transform.Position = place + way * (step / left);
            return;
        }
        prop.Transform.Position = stops[stop];
        stop = (stop + Math.Sign(speed) + stops.Length) % stops.Length;
    }
}

/// <summary>How a figure moves.</summary>
enum eMoveType
{
    ROTATE = 0,

    /// <summary>Each toy runs to the place of the next.</summary>
    RAIL = 1,
}

enum eRotSpeedType
{
    NORMAL = 0,
    FAST = 1,
    VERY_FAST = 2,
    SLOW = 3,
}
