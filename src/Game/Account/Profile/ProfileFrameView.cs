using Engine;

/// <summary>All frames, around the face that the player has chosen.</summary>
public sealed class ProfileFrameView : ProfileGridView
{
    readonly List<SlotFrame> frames = [];

    public ProfileFrameView() : base(type: 2) { }

    protected override int SavedId => PDManager.Data.Info.FrameId;

    protected override Widget MakeCell(out ProfileSlot slot)
    {
        var cell = SlotFrame.Build(out var frame);
        frames.Add(frame);
        slot = frame;
        return cell;
    }

    public void ShowAvatar(int id)
    {
        foreach (var frame in frames) frame.ShowAvatar(id);
    }
}
