/// <summary>The first daily gift.</summary>
public sealed class Tutorial_Attendance()
    : Tutorial_EventButton(eTutorialType.ATTENDANCE, "Tutorial_Attendance_1", eTutorialPointerDirection.LEFT, padding: 30)
{
    public override bool IsDue => IsInLobbyAt(eOption.LOCK_ATTENDANCE) && PDManager.Data.Attendance.CanReward();
}
