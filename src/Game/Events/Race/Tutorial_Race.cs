/// <summary>The first race.</summary>
public sealed class Tutorial_Race() : Tutorial_EventButton(eTutorialType.RACE, eTutorialPointerDirection.DOWNRIGHT)
{
    public override bool IsDue => IsInLobbyAt(eOption.LOCK_RACE) && EventRaceManager.Inst.IsOpened;
}
