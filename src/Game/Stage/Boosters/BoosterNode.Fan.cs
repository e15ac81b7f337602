using Engine;

namespace Dunnick.InGame.UI;

/// <content>The fan: wind stirs the heap, and what lay below comes into sight.</content>
public sealed partial class BoosterNode
{
    const float WindSeconds = 2;

    async Task ShuffleProps()
    {
        await RunLaunchAnimation();
        var wind = Assets.Instantiate("VFX/Prefabs/Fx_Windblower.prefab", Stage.StageRoot.Object)!;
        await Wait.Seconds(WindSeconds, StageLife);
        Content.Effects.Effect.LetGo(wind);
    }
}
