using Engine;

namespace Dunnick.InGame.Effects;

/// <summary>What a launcher launches, and how fast one after another.</summary>
public sealed record RocketLauncherSO(string rocketRef)
{
    public float launchInterval { get; init; } = .1f;

    [Asset("Data/RocketLauncherData.asset")]
    static object Usual() => new RocketLauncherSO("VFX/Prefabs/Rocket.prefab");

    [Asset("Data/AdRocketLauncherData.asset")]
    static object Golden() => new RocketLauncherSO("VFX/Prefabs/Rocket_AD.prefab");
}
