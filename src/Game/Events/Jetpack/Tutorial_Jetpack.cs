/// <summary>The first climb.</summary>
public sealed class Tutorial_Jetpack() : Tutorial_EventButton(eTutorialType.JETPACK, "Tutorial_Jetpack_1", eTutorialPointerDirection.RIGHT)
{
    public override bool IsDue => IsInLobbyAt(eOption.LOCK_JETPACK) && EventJetpackManager.Inst.IsOpened;
}
