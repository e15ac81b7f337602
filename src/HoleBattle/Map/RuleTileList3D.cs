using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>The grid that tiles lie on, layer upon layer.</summary>
sealed class RuleTileList3D : Component
{
    /// <summary>
    /// Layers are thin: each shows over the one below, and toys stand on all of them alike. A power of two, so that heights add up exactly.
    /// </summary>
    public static readonly Vector3 cellSize = new(Ground.Tile, 1 / 64f, Ground.Tile);

    /// <summary>The tiles by their places, while they look for their neighbours.</summary>
    public readonly Dictionary<Vector3, RuleTile3D> ruleTileDict = [];

    /// <summary>The lowest first.</summary>
    public readonly List<SceneObject> tilemapLevels = [];

    /// <summary>What the layers look like as long as their tiles are hidden.</summary>
    public readonly List<SceneObject> combinedMeshes = [];

    /// <summary>How high the lowest layer lies.</summary>
    public float startHeight;

    /// <summary>All tiles, also those that are switched off.</summary>
    public IEnumerable<RuleTile3D> Tiles => tilemapLevels.SelectMany(level => level.GetAllBelow<RuleTile3D>(includeInactive: true));

    public SceneObject AddLevel(string name, Vector3 position)
    {
        var level = SceneObject.Create(name, Object);
        level.Transform.Position = position;
        tilemapLevels.Add(level);
        return level;
    }

    /// <summary>Names the layers by their order and stacks them, without those that are gone.</summary>
    public void CleanTilemapList()
    {
        tilemapLevels.RemoveAll(level => level.IsGone);
        foreach (var (i, level) in tilemapLevels.Index())
        {
            level.Name = $"Level ({i})";
            level.Transform.Position = (startHeight + i * cellSize.Y) * Vector3.UnitY;
        }
    }
}
