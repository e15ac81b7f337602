using Brasswick.gRPC;
using Content.Interface;
using Engine;

/// <summary>The rules of the challenge, and what there is to win.</summary>
public sealed class PopupCompetitionGuide : PopupBase
{
    Label txtPrize = null!;

    [Template("Popup/LobbyChallenge/PopupLobbyChallenge_Info")]
    static SceneObject Make()
    {
        var guide = new PopupCompetitionGuide { popupType = ePopupType.COMPETITION_GUIDE };
        var window = GuideWindow.Of(Tone.Blue, "Challenge_Title", "Guide_Challenge", "Challenge_Guide");
        window.Close!.Get<Button>()!.Clicked.Add(guide.Hide);
        window.Add(new PrizePlate(out guide.txtPrize, At.Group(620, 92)));
        return new Popup("PopupCompetitionGuide") { guide, window };
    }

    public override void Show()
    {
        base.Show();
        txtPrize.Text = $"{CompetitionManager.Prize}";
        if (!NetworkUtility.IsConnected()) Hide();
    }
}
