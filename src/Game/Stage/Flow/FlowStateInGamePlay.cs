using Dunnick.InGame.Prop;
using Dunnick.InGame.Touch;
using Engine;

namespace Dunnick.InGame.State;

/// <summary>The stage as the player plays it: clock, hints, and the question whether it is won or lost.</summary>
public sealed class FlowStateInGamePlay : InGameState
{
    /// <summary>The time is over or the rack full. What is under way still counts, but nothing more can be taken.</summary>
    public bool IsUp => context.LimitTime <= 0 || context.SlotController.IsSlotFull();

    bool IsAnythingUnderWay => context.AllProps!.Exists(prop => prop.IsUnderWay)
        || context.AllSpecialProps!.Exists(prop => prop is SelectableProp { IsUnderWay: true });

    /// <summary>The first stages have no pause. There the clock alone waits for a player who has turned to another window.</summary>
    bool IsAway => !Application.IsFocused && !context.InGameUI.pauseButton.Active;

    /// <summary>Who goes on after losing has been taught already.</summary>
    public override void StateStart()
    {
        if (context.RetryCount == 0) context.Tutorial.RunTutorial(context, context.EnterInfo!.StageInfo.TutorialId);
    }

    public override void StateRunning(float dt)
    {
        if (context.IsGamePaused) return;
        context.AddPlayTime(dt);
        if (!context.Tutorial.IsTutorialRunning && !IsAway)
        {
            context.DecreaseLimitTime(dt);
            Hint(dt);
        }

        if (Array.TrueForAll(context.Missions!, static mission => mission.IsComplete)) GoOn<FlowStateInGameSuccess>();
        else if (IsUp && !IsAnythingUnderWay) GoOn<FlowStateInGameFail>();
    }

    void Hint(float dt)
    {
        if (Facade.Spec.GetOption(eOption.HINT_OPEN_LEVEL, 10) >= context.CurrentLevel) return;
        if (TouchManager.Inst.IsTouching) context.HintStatus!.CancelHint();
        else context.HintStatus!.Update(dt);
    }

    public override void StateEnd(bool isForced)
    {
        base.StateEnd(isForced);
        context.Tutorial.KillTutorial();
        context.HintStatus!.CancelHint();
        var rack = context.SlotController;
        rack.GetSlot(rack.MaxSlotCount - 1)?.PlayWarningAnimation(false);
        context.InGameUI.TimeWarningEffect.Active = false;
    }
}
