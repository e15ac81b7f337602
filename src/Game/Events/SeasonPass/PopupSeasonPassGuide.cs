using Content.Interface;
using Engine;

/// <summary>The season pass in three pictures.</summary>
public sealed class PopupSeasonPassGuide : PopupBase
{
    [Template("Popup/Pass/PopupLobbyPass_Info")]
    static SceneObject Make()
    {
        var guide = new PopupSeasonPassGuide { popupType = ePopupType.SEASON_PASS_GUIDE };
        var window = GuideWindow.Of(Tone.Violet, "Pass_Title", "Guide_Pass", "Pass_Guide");
        window.Close!.Get<Button>()!.Clicked.Add(guide.Hide);
        return new Popup("PopupSeasonPassGuide") { guide, window };
    }
}
