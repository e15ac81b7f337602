using Engine;

public sealed partial class UIHudAttendance
{
    static int UnlockStage => (int)SpecCall.Option(eOption.LOCK_ATTENDANCE);

    protected override void OnEnable()
    {
        ContentResetManager.Inst.OnContentReset.Add(CheckAttendance, Life);
        PDManager.Data.Attendance.OnRewarded.Add(CheckAttendance, Life);
        CheckAttendance();
    }

    void CheckAttendance() => goButton.Active = Facade.stage >= UnlockStage && PDManager.Data.Attendance.CanReward();

    void OnClick()
    {
        if (PDManager.Data.Attendance.CanReward()) PopupManager.Show(ePopupType.ATTENDANCE).RunAlone();
    }
}
