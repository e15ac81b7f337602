using System.Numerics;
using Engine;

namespace Game.Tests.Tutorials;

/// <summary>Does what a lesson of the lobby asks for: reads on, or taps what is framed.</summary>
static class Learner
{
    /// <summary>Where to tap next; null while the lesson only shows something.</summary>
    public static Vector2? Next()
    {
        if (!TutorialManager.IsInstantiated || !TutorialManager.Inst.IsPlaying) return null;
        if (Targets.Find("TutorialSpeechBubble.OnClickNext") is { IsReachable: true } goOn) return goOn.Pixel;
        return Scenes.FindObject("Opening") is { Transform: UIRect frame } ? new(frame.WorldCentre.X, frame.WorldCentre.Y) : null;
    }

    public static void Follow()
    {
        if (Next() is not { } spot) return;
        Touches.Press(0, spot);
        Touches.Release(0, spot);
    }
}
