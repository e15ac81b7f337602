namespace Dunnick.InGame.State;

/// <summary>For an advert: a little time, or one free slot.</summary>
public sealed class FlowStateInGameAdContinue : ContinueState
{
    protected override int Bonus => (int)Facade.Spec.GetOption(eOption.AD_CONTINUE_BONUS_TIME, 10);

    protected override Task MakeRoom() =>
        context.SlotController.PopLastSlottedProp() is { } last ? last.PopFromSlot(Life) : Task.CompletedTask;
}
