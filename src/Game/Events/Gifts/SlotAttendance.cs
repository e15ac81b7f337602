using Engine;

public sealed partial class SlotAttendance
{
    public Relay<SlotAttendance> OnClicked { get; } = new();

    /// <summary>What lies under the card.</summary>
    public AttendanceReward Spec { get; private set; } = null!;

    /// <summary>Lays the card down again, with this gift under it.</summary>
    public void SetData(AttendanceReward spec)
    {
        Spec = spec;
        cellItem.SetData(new RewardData((eItem)spec.ItemId, spec.ItemCount));
        animator.Play("Rest");
    }

    /// <summary>Turns it over.</summary>
    /// <param name="isFront">It is the picked one.</param>
    public void ShowAnim(bool isFront)
    {
        animator.SetTrigger(isFront ? "Open_Front" : "Open_Back");
        SoundManager.PlaySFX("sfx_popup_attendance_slot");
    }

    void OnClickSlot() => OnClicked.Dispatch(this);
}
