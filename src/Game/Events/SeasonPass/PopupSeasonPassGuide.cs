using Content.Interface;
using Engine;

/// <summary>The season pass in three pictures.</summary>
public sealed class PopupSeasonPassGuide : PopupBase
{
    [Template("Popup/Pass/PopupLobbyPass_Info")]
    static SceneObject Make() =>
        GuideWindow.Of(new PopupSeasonPassGuide(), ePopupType.SEASON_PASS_GUIDE, Tone.Violet, "Pass_Title", "Guide_Pass", "Pass_Guide");
}
