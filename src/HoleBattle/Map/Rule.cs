using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>
/// Which piece a tile shows when certain neighbours are of its own kind: 1 they must be, -1 they must not, anything else makes no difference. Top is
/// away from the player.
/// </summary>
sealed record Rule
{
    public int TR { get; init; }
    public int T { get; init; }
    public int TL { get; init; }
    public int R { get; init; }
    public int L { get; init; }
    public int BR { get; init; }
    public int B { get; init; }
    public int BL { get; init; }

    /// <summary>Degrees by which the piece is turned, clockwise as seen from above.</summary>
    public float rotation { get; init; }

    /// <summary>How far the tile moves from its cell.</summary>
    public Vector3 position_offset { get; init; }

    public required Template tile { get; init; }

    /// <param name="neighbours">Those of its own kind, in the order of <see cref="RuleTile3D.Around"/>.</param>
    public bool Fits(ReadOnlySpan<bool> neighbours)
    {
        ReadOnlySpan<int> wanted = [TL, T, TR, L, R, BL, B, BR];
        for (int i = 0; i < wanted.Length; i++)
            if (wanted[i] == (neighbours[i] ? -1 : 1)) return false;
        return true;
    }
}
