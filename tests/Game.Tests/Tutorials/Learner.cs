using System.Numerics;
using Engine;

namespace Game.Tests.Tutorials;

/// <summary>Does what a lesson around the stages asks for: reads on, taps what is framed, and presses on in the windows that it opens.</summary>
static class Learner
{
    static readonly string[] on =
    [
        "PopupCompetitionStart.OnClickStart", "PopupCompetitionLoading.OnClickTouchPanel", "PopupNickName.ApplyNickName",
        "PopupSeasonPassIntro.OnClickStart", "PopupSeasonPassGuide.Hide", "TutorialSpeechBubble.OnClickNext",
    ];

    static readonly string[] away = ["PopupCompetition.Hide", "PopupNickName.Hide"];

    static bool IsLearning => TutorialManager.IsInstantiated && TutorialManager.Inst.IsPlaying;

    /// <summary>False when there is no lesson.</summary>
    public static bool Follow()
    {
        if (!IsLearning) return false;
        if (PopupManager.IsOpened(ePopupType.NICKNAME)) PopupManager.GetPopup<PopupNickName>()!.inputField.Text = "Hazel";
        var next = (Network.IsCutOff ? Find(away) : null) ?? Find(on) ?? Framed ?? Find(away);
        if (next is not { } spot) return true;
        Touches.Press(0, spot);
        Touches.Release(0, spot);
        return true;
    }

    static Vector2? Framed => Scenes.FindObject("Opening") is { Transform: UIRect frame } ? new(frame.WorldCentre.X, frame.WorldCentre.Y) : null;

    static Vector2? Find(string[] ways)
    {
        foreach (string way in ways)
            if (Targets.Find(way) is { IsReachable: true } target) return target.Pixel;
        return null;
    }
}
