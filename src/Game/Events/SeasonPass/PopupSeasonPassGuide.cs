using Content.Interface;
using Engine;

/// <summary>The season pass in three pictures.</summary>
public sealed class PopupSeasonPassGuide : PopupBase
{
    [PopupTemplate(ePopupType.SEASON_PASS_GUIDE)]
    static SceneObject Make() =>
        GuideWindow.Of(new PopupSeasonPassGuide(), Tone.Violet, "Pass_Title", "Guide_Pass", "Pass_Guide");
}
