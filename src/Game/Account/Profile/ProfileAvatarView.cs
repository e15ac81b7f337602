using Engine;

/// <summary>All avatars.</summary>
public sealed class ProfileAvatarView() : ProfileGridView(type: 1)
{
    protected override int SavedId => PDManager.Data.Info.AvatarId;

    protected override Widget MakeCell(out ProfileSlot slot)
    {
        var cell = SlotAvatar.Build(out var avatar);
        slot = avatar;
        return cell;
    }

    /// <summary>The player's own picture may come while the page is open.</summary>
    protected override void OnEnable() => FacebookPictureManager.Inst.OnMyFacebookProfileUpdated.Add(UpdateView, Life);
}
