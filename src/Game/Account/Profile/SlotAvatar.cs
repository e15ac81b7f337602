using Engine;
using Radu.Velmo.V1;

public sealed partial class SlotAvatar
{
    bool IsMyFacebookProfile => _spec.id == Facade.FACEBOOK_PROFILE_AVATAR_ID;

    static bool HasMyPicture => FacebookPictureManager.IsAuthFacebook && FacebookPictureManager.Inst.HasMyProfilePicture;

    protected override void UpdateView()
    {
        DrawAvatar(img, _spec.id).RunAlone();
        goFacebook.Active = IsMyFacebookProfile && !HasMyPicture;
    }

    /// <summary>The player's own picture has to be there first.</summary>
    public override void OnClick()
    {
        if (!IsMyFacebookProfile || HasMyPicture) base.OnClick();
        else if (FacebookPictureManager.IsAuthFacebook) FacebookPictureManager.Inst.GetMyProfileFromServer(canRetry: true, canAsk: true).RunAlone();
        else LogInFacebook().RunAlone();
    }

    static Task LogInFacebook() => AccountLink.With(AuthPlatform.Facebook, () => PopupManager.Hide(ePopupType.PROFILE_EDIT));
}
