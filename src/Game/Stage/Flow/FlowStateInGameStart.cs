using Dunnick.Common;
using Dunnick.InGame.Effects;
using Engine;

namespace Dunnick.InGame.State;

/// <summary>Fills the field with toys and with what the player has earned, and hands over to play.</summary>
public sealed class FlowStateInGameStart : InGameState
{
    const float FallSeconds = .5f;

    /// <summary>The stages whose first try campaigns want to know of.</summary>
    static readonly int[] milestones = [1, 3, 5, 10, 20];

    public override void StateStart()
    {
        if (PDManager.Data.Stage.FailStackCount == 0 && milestones.Contains(Facade.stage)) AppsflyerManager.SendStageStartEvent(Facade.stage);
        RunSequence().RunAlone();
    }

    async Task RunSequence()
    {
        try
        {
            context.GenerateProps();
            await Wait.Seconds(FallSeconds, Life);
            GenerateSpecialProps();
            await ShowPreBoosters();
        }
        catch (Exception error) when (error is not OperationCanceledException) { Log.Exception(error, context); } // the toys are there: it can be played
        await Wait.While(() => PopupManager.AllStackCount > 0, Life);
        GoOn<FlowStateInGamePlay>();
    }

    void GenerateSpecialProps()
    {
        var enter = context.EnterInfo!;
        var streaks = Facade.Spec.TWinningStreak;
        int longest = streaks.All.Max(row => row.count);
        if (enter.CurrentStreakCount > 0)
            foreach (var reward in streaks.GetByWinningStreak(Math.Min(enter.CurrentStreakCount, longest)))
                if (reward.prop_type.ToPropType() is not PropType.None and var type) context.GenerateSpecialProps(type, (int)reward.prop_count);
        if (enter.IsAdBoost) context.GenerateSpecialProps(PropType.Booster_Rocket_AD, 1);
        var challenge = enter.CurrentChallengeInfo;
        if (challenge.PropCount > 0) context.GenerateSpecialProps(challenge.PropType, challenge.PropCount);
    }

    async Task ShowPreBoosters()
    {
        var (rocket, sandglass) = (context.EnterInfo!.IsUseReadyRocket, context.EnterInfo.IsUseReadySandglass);
        if (!rocket && !sandglass) return;
        var targets = rocket ? context.GetAbleToTargetProps((int)Facade.Spec.GetOption(eOption.READY_BOOSTER_ROCKET_TARGET_COUNT, 3)) : [];
        string kind = rocket && sandglass ? "Booster_Double" : rocket ? "Booster_Rocket" : "Booster_time";
        var intro = Assets.Instantiate($"VFX/Prefabs/{kind}.prefab", context.StageRoot.Object)!;
        var controller = intro.Get<PreBoosterController>()!;
        controller.Initialize(context, targets);
        await controller.WaitForAnimationEnd();
        intro.Destroy();
    }
}
