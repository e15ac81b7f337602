using Content.Interface;
using Engine;

/// <summary>The rules of the race.</summary>
public sealed class PopupZazuzOzudGuide : PopupBase
{
    bool _isShowRacePopup;

    [PopupTemplate(ePopupType.RACE_GUIDE)]
    static SceneObject Make() =>
        GuideWindow.Of(new PopupZazuzOzudGuide(), Tone.Yellow, "Race_Title", "Guide_Race", "Race_Guide");

    public override void Show()
    {
        base.Show();
        _isShowRacePopup = false;
        PDManager.Data.Race.SetShowGuide();
    }

    /// <summary>Whoever sees the rules for the first time goes on to the race.</summary>
    public void SetShowRacePopup() => _isShowRacePopup = true;

    public override void Hide()
    {
        base.Hide();
        if (_isShowRacePopup) EventRaceManager.Inst.ShowRacePopup().RunAlone();
    }
}
