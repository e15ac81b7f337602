using Engine;
using Vov;

/// <summary>The faces of racers.</summary>
static class RaceProfileExtensions
{
    public static void ShowIn(this RaceProfileInfo profile, ProfileView view)
    {
        if (profile is { ProfileId: Facade.FACEBOOK_PROFILE_AVATAR_ID, SourceId: { Length: > 0 } picture })
            view.SetFacebookProfile(picture, profile.FrameId).RunAlone();
        else view.SetData(profile.ProfileId, profile.FrameId);
    }
}
