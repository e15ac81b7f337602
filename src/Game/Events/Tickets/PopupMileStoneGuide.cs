using Content.Interface;
using Engine;

/// <summary>The ticket hunt in three pictures.</summary>
public sealed class PopupMileStoneGuide : PopupBase
{
    [Template("Popup/LobbyMilestone/PopupLobbyMilestone_Info")]
    static SceneObject Make()
    {
        var guide = new PopupMileStoneGuide { popupType = ePopupType.MILESTONE_GUIDE };
        var window = GuideWindow.Of(Tone.Pink, "Milestone_Title", "Guide_Ticket", "Milestone_Guide");
        window.Close!.Get<Button>()!.Clicked.Add(guide.Hide);
        return new Popup("PopupMileStoneGuide") { guide, window };
    }
}
