using Engine;

public sealed partial class ProfileView
{
    const float TintSeconds = .5f;

    static ProfileView() => StaticState.OnReset(() => NetworkPicture = FetchPicture);

    /// <summary>Fetches the picture that a player has in the social network, or nothing.</summary>
    public static Func<string, Task<Sprite?>> NetworkPicture { get; set; } = FetchPicture;

    /// <summary>Counts what this view was asked to show, so that a picture which comes late is not taken for that of the next player.</summary>
    int shown;

    public void SetData(int avatarId, int frameId)
    {
        shown++;
        if (PictureOf(avatarId) is { } avatar) imgAvatar.Art = avatar;
        if (PictureOf(frameId) is { } frame) imgFrame.Art = frame;
    }

    /// <summary>Shows the player himself, with this avatar and frame: one of the avatars is his own picture.</summary>
    public void SetPlayer(int avatarId, int frameId)
    {
        if (avatarId == Facade.FACEBOOK_PROFILE_AVATAR_ID && FacebookPictureManager.IsAuthFacebook)
            SetFacebookProfile(FacebookPictureManager.Inst.MySourceId, frameId).RunAlone();
        else SetData(avatarId, frameId);
    }

    /// <summary>Shows a stand-in until the picture is there.</summary>
    public async Task SetFacebookProfile(string sourceId, int frameId)
    {
        SetData(Facade.FACEBOOK_PROFILE_AVATAR_ID, frameId);
        int wanted = shown;
        if (await NetworkPicture(sourceId) is { } picture && wanted == shown) imgAvatar.Sprite = picture;
    }

    public void SetColor(Colour color, bool isTween = false)
    {
        Tweens.StopAll(this);
        if (isTween) Tween.Value(this, () => imgAvatar.Colour, Tint, color, TintSeconds).Real();
        else Tint(color);
    }

    protected override void OnEnable() => SetColor(Colour.White);

    void Tint(Colour color) => imgAvatar.Colour = imgFrame.Colour = color;

    static Task<Sprite?> FetchPicture(string sourceId) => FacebookPictureManager.Inst.GetProfilePictureFromServer(sourceId);

    static Art? PictureOf(int id) =>
        Facade.Spec.TProfile.Get(id) is { } row ? ResourceManager.Get(eSpriteBundle.ITEM_ICON)?.GetSprite(row.resource_name) : null;
}
