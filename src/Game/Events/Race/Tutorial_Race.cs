/// <summary>The first race.</summary>
public sealed class Tutorial_Race() : Tutorial_EventButton(eTutorialType.RACE, "Tutorial_Race_1", eTutorialPointerDirection.RIGHT)
{
    public override bool IsDue => IsInLobbyAt(eOption.LOCK_RACE) && EventRaceManager.Inst.IsOpened;
}
