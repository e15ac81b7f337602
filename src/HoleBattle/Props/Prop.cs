using Engine;

namespace Dunnick.HoleBattle;

/// <summary>What a toy is: missions ask for its id, and the id tells a special one.</summary>
sealed class Prop : Component
{
    public required string propId { get; init; }
    public required eLevelTheme themeId { get; init; }
}
