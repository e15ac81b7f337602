namespace Dunnick.InGame.State;

/// <summary>Bought with gold, or free: much time, or an empty rack.</summary>
public sealed class FlowStateInGameContinue : ContinueState
{
    protected override int Bonus => (int)Facade.Spec.GetOption(eOption.LEVEL_FAIL_ADD_TIME, 60);
    protected override Task MakeRoom() => context.SlotController.RunClearAllSlotsAsync();
}
