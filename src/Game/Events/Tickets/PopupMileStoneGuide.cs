using Content.Interface;
using Engine;

/// <summary>The ticket hunt in three pictures.</summary>
public sealed class PopupMileStoneGuide : PopupBase
{
    [Template("Popup/LobbyMilestone/PopupLobbyMilestone_Info")]
    static SceneObject Make() =>
        GuideWindow.Of(new PopupMileStoneGuide(), ePopupType.MILESTONE_GUIDE, Tone.Pink, "Milestone_Title", "Guide_Ticket", "Milestone_Guide");
}
