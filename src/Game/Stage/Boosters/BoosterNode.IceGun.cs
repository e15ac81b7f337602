using Dunnick.InGame.Effects;
using Engine;

namespace Dunnick.InGame.UI;

/// <content>The ice gun: a ball of ice hits the clock, which stands still until the frost has melted.</content>
public sealed partial class BoosterNode
{
    FreezeEffect freeze = null!;

    void PrepareFreeze() =>
        freeze = Assets.Instantiate("VFX/Prefabs/Item_Freeze.prefab", Stage.InGameUI.backLayer)!.Get<FreezeEffect>()!;

    async Task FreezeTimer()
    {
        bool wasFreezing = freeze.IsFreezing;
        if (!wasFreezing) Stage.StartFreezeTimer();
        freeze.AddTime(Stage, (float)Facade.Spec.GetOption(eOption.SPEICAL_PROP_STOPWATCH_DURATION, 10));
        try
        {
            await RunLaunchAnimation();
            await freeze.RunEffect(Stage, Launcher);
        }
        finally
        {
            if (!wasFreezing && context != null) Melt().RunAlone();
        }
    }

    /// <summary>Only while the stage is played. Later shots add to the time of the first.</summary>
    async Task Melt()
    {
        while (freeze.IsFreezing)
        {
            float before = Stage.PlayTime;
            await Wait.NextFrame(StageLife);
            freeze.OnUpdate(Stage.PlayTime - before);
        }
        Stage.StopFreezeTimer();
    }
}
