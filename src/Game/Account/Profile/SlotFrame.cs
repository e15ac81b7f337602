using Engine;

public sealed partial class SlotFrame
{
    bool IsLocked => _spec.id == Facade.SEASONPASS_FRAME_ID && !PDManager.Data.SeasonPass.IsPremium;

    protected override void UpdateView()
    {
        bool isOfPass = _spec.id == Facade.SEASONPASS_FRAME_ID;
        (goRoot.Active, goSeasonPass.Active, goSeasonPassLock.Active) = (!isOfPass, isOfPass, IsLocked);
        if (!isOfPass) img.Art = PictureOf(_spec.id);
    }

    /// <summary>The frame is shown around this face.</summary>
    public void ShowAvatar(int id) => DrawAvatar(imgAvatar, id).RunAlone();

    public override void OnClick()
    {
        if (!IsLocked) base.OnClick();
    }
}
