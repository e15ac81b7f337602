using Content.Interface;
using Engine;

/// <summary>A picture that the player may wear.</summary>
public abstract class ProfileSlot : Component
{
    public Image img = null!;
    public Widget goSelected = null!;

    protected TProfile _spec = null!;

    public Relay<TProfile> OnClicked { get; } = new();

    public void SetData(TProfile row, bool isSelected)
    {
        _spec = row;
        UpdateView();
        goSelected.Active = isSelected;
    }

    protected abstract void UpdateView();

    public virtual void OnClick()
    {
        SoundManager.PlaySFX("sfx_select_booster");
        Transform.Hop();
        OnClicked.Dispatch(_spec);
    }

    /// <summary>The cell around the picture, with the mark of the chosen one.</summary>
    protected static Widget Cell(float size, ProfileSlot slot, params ReadOnlySpan<Widget> content)
    {
        var cell = new Drawn(Cells.Name(Tone.Cream), At.Group(size, size), catchesTouches: true)
        {
            new UCButton(slot.OnClick),
            (slot.goSelected = new Drawn(Cells.Chosen, At.Fill()) { new Drawn(Cells.Ticked, At.TopRight(72, 72, -10, -10)) }),
        };
        foreach (var part in content) cell.Add(part);
        return cell;
    }

    /// <summary>Draws an avatar. One of them is the player's own picture, which has a stand-in until it is there.</summary>
    protected static async Task DrawAvatar(Image image, int id)
    {
        var drawn = image.Art = PictureOf(id);
        var pictures = FacebookPictureManager.Inst;
        if (id == Facade.FACEBOOK_PROFILE_AVATAR_ID && await pictures.GetProfilePictureFromServer(pictures.MySourceId) is { } own && image.Art == drawn)
            image.Sprite = own;
    }

    protected static Art? PictureOf(int id) =>
        Facade.Spec.TProfile.Get(id) is { } row ? ResourceManager.Get(eSpriteBundle.ITEM_ICON)?.GetSprite(row.resource_name) : null;
}
