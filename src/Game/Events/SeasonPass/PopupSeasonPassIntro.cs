using Engine;

public sealed partial class PopupSeasonPassIntro
{
    public override void Show()
    {
        base.Show();
        PDManager.Data.SeasonPass.SetShowIntro();
        PDManager.SaveImmediately();
    }

    /// <summary>Leaves the start as the only way on.</summary>
    public void DisableHide() => goHide.Active = false;

    void OnClickStart()
    {
        if (EventSeasonPassManager.Inst.IsOpened) PopupManager.Show(ePopupType.SEASON_PASS).RunAlone();
        Hide();
    }
}
