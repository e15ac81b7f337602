using Engine;
using Zanth.Module;

public sealed partial class UIHudVideoBonus
{
    /// <summary>The level that unlocks it counts when the player comes to the lobby.</summary>
    protected override void OnEnable()
    {
        TimeSystem.Inst.OnQuarterSecond.Add(UpdateStateUI, Life);
        goButton.Active = Facade.stage >= (int)SpecCall.Option(eOption.LOCK_VIDEOBONUS);
        UpdateStateUI();
    }

    void UpdateStateUI()
    {
        var record = PDManager.Data.VideoBonus;
        goClaim.Active = record.CanReward();
        txtState.Text = record.CanReward() ? "LobbyHome_Hud_VideoBonuse_Free".Localize()
            : record.IsFnished ? "LobbyHome_Hud_VideoBonuse_Fnished".Localize()
            : record.NextADTimeNarrow;
    }

    void OnClick() => PopupManager.Show(ePopupType.VIDEOBONUS).RunAlone();
}
