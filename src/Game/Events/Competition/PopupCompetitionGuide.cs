using Brasswick.gRPC;
using Content.Interface;
using Engine;

/// <summary>The rules of the challenge, and what there is to win.</summary>
public sealed class PopupCompetitionGuide : PopupBase
{
    Label txtPrize = null!;

    [PopupTemplate(ePopupType.COMPETITION_GUIDE)]
    static SceneObject Make()
    {
        var guide = new PopupCompetitionGuide();
        return GuideWindow.Of(guide, Tone.Blue, "Challenge_Title", "Guide_Challenge", "Challenge_Guide",
            more: new PrizePlate(out guide.txtPrize, At.Group(620, 92)));
    }

    public override void Show()
    {
        base.Show();
        txtPrize.Text = $"{CompetitionManager.Prize}";
        if (!NetworkUtility.IsConnected()) Hide();
    }
}
