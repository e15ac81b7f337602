using Content.Effects;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>The effects of the battle that are asked for by name.</summary>
static class PooledHoleEffects
{
    [Template("FX/FX_LevelUp")]
    static SceneObject LevelUp() => HoleEffects.LevelUp.InWorld();

    [Template("FX/FX_TNT")]
    static SceneObject Blast() => HoleEffects.Blast.InWorld();

    [Template("FX/FX_BombFailed")]
    static SceneObject Soot() => HoleEffects.Soot.InWorld();

    [Template("FX/FX_Booster_TimeUp_Hole")]
    static SceneObject TimeGift() => HoleEffects.TimeGift.InWorld();

    [Template("FX/FX_Booster_LevelUp_Hole")]
    static SceneObject LevelGift() => HoleEffects.LevelGift.InWorld();
}
