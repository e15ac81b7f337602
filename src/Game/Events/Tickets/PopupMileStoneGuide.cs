using Content.Interface;
using Engine;

/// <summary>The ticket hunt in three pictures.</summary>
public sealed class PopupMileStoneGuide : PopupBase
{
    [PopupTemplate(ePopupType.MILESTONE_GUIDE)]
    static SceneObject Make() =>
        GuideWindow.Of(new PopupMileStoneGuide(), Tone.Pink, "Milestone_Title", "Guide_Ticket", "Milestone_Guide");
}
