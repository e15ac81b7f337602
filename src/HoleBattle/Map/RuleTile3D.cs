using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>A tile that looks at its neighbours and chooses the piece that fits between them.</summary>
sealed class RuleTile3D : Component
{
    /// <summary>Where the eight neighbours lie: the far row first, from left to right.</summary>
    public static readonly (int X, int Z)[] Around = [(-1, 1), (0, 1), (1, 1), (-1, 0), (1, 0), (-1, -1), (0, -1), (1, -1)];

    readonly bool[] neighborTilePositions = new bool[Around.Length];
    SceneObject? piece;

    public required RuleTileAsset ruleTile { get; init; }

    RuleTileList3D List => Object.GetAbove<RuleTileList3D>() ?? throw new InvalidOperationException($"{Object} lies on no grid.");

    /// <summary>Comes down to its layer and makes itself known to its neighbours. False when another tile lies here already.</summary>
    public bool AddToRuleTileList()
    {
        Transform.Position = Transform.Position with { Y = Transform.Parent!.Position.Y };
        return List.ruleTileDict.TryAdd(Transform.Position, this);
    }

    public void GenerateRuleTileMesh()
    {
        CheckNeighbors();
        SetRuleTile();
    }

    public void CheckNeighbors()
    {
        for (int i = 0; i < Around.Length; i++)
            neighborTilePositions[i] = CheckNeighborAtPosition(Transform.Position + new Vector3(Around[i].X, 0, Around[i].Z) * RuleTileList3D.cellSize.X);
    }

    /// <summary>Whether a tile of this kind lies exactly there.</summary>
    bool CheckNeighborAtPosition(Vector3 position) => List.ruleTileDict.TryGetValue(position, out var other) && other.ruleTile == ruleTile;

    void SetRuleTile()
    {
        piece?.DestroyNow();
        piece = null;
        if (Array.Find(ruleTile.rules, rule => rule.Fits(neighborTilePositions)) is not { } rule) return;
        piece = rule.tile.Instantiate(Object);
        piece.Transform.Rotation = Angles.ToRotation(0, rule.rotation, 0);
        piece.Get<MeshRenderer>()!.Material = ruleTile.one_material;
        Transform.Position += rule.position_offset;
    }

    /// <summary>Whether it lies in the middle of its kind, right below another one that does.</summary>
    public bool IsObscured => IsInside && List.ruleTileDict.TryGetValue(Transform.Position + RuleTileList3D.cellSize.Y * Vector3.UnitY, out var above)
        && above.Object.Name == Object.Name && above.IsInside;

    bool IsInside => !neighborTilePositions.Contains(false);
}
