using Engine;

namespace Dunnick.HoleBattle;

/// <summary>A kind of tile: tiles of one kind grow together.</summary>
sealed class RuleTileAsset
{
    public required Material one_material { get; init; }

    /// <summary>The first that fits counts.</summary>
    public required Rule[] rules { get; init; }
}
