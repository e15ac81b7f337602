using Content.Interface;
using Engine;

public sealed partial class ProfileView
{
    const float TintSeconds = .5f;

    /// <summary>Fetches the picture that a player has in the social network, or nothing. Its manager says how.</summary>
    public static Func<string, Task<Sprite?>>? NetworkPicture { get; set; }

    static ProfileView() => StaticState.OnReset(() => NetworkPicture = null);

    /// <summary>Counts what this view was asked to show, so that a picture which comes late is not taken for that of the next player.</summary>
    int shown;

    public void SetData(int avatarId, int frameId)
    {
        shown++;
        if (PictureOf(avatarId) is { } avatar) imgAvatar.Art = avatar;
        if (PictureOf(frameId) is { } frame) imgFrame.Art = frame;
    }

    /// <summary>Shows a stand-in until the picture is there.</summary>
    public async Task SetFacebookProfile(string sourceId, int frameId)
    {
        SetData(Facade.FACEBOOK_PROFILE_AVATAR_ID, frameId);
        int wanted = shown;
        if (NetworkPicture is { } fetch && await fetch(sourceId) is { } picture && wanted == shown) imgAvatar.Sprite = picture;
    }

    public void SetColor(Colour color, bool isTween = false)
    {
        if (isTween) Tween.Value(this, () => imgAvatar.Colour, Tint, color, TintSeconds).Real();
        else Tint(color);
    }

    protected override void OnEnable() => Tint(Colour.White);

    void Tint(Colour color) => imgAvatar.Colour = imgFrame.Colour = color;

    static Art? PictureOf(int id) =>
        Facade.Spec.TProfile.Get(id) is { } row ? ResourceManager.Get(eSpriteBundle.ITEM_ICON)?.GetSprite(row.resource_name) : null;
}
