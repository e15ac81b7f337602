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
        bool wasFreezing = Stage.InGameUI.HudItemFreezingBeam.Object.Active; // until a frame after the last of the frost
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

    /// <summary>Later shots only add to the time of the first.</summary>
    async Task Melt()
    {
        while (freeze.IsFreezing)
        {
            if (!Stage.IsGamePaused) freeze.OnUpdate(Time.Delta);
            await Wait.NextFrame(StageLife);
        }
        Stage.StopFreezeTimer();
    }
}
