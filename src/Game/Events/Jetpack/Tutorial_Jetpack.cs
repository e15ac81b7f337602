/// <summary>The first climb.</summary>
public sealed class Tutorial_Jetpack() : Tutorial_EventButton(eTutorialType.JETPACK, eTutorialPointerDirection.DOWNRIGHT)
{
    public override bool IsDue => IsInLobbyAt(eOption.LOCK_JETPACK) && EventJetpackManager.Inst.IsOpened;
}
