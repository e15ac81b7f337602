using Content.Interface;
using Engine;

namespace Dunnick.InGame.UI;

/// <summary>The last seconds glow red at the edge of the screen.</summary>
static class TimeWarning
{
    public static Widget Build()
    {
        var pulse = new Clip("Pulse", 1, loops: true)
        {
            new Track("", (edge, time) => edge.Get<CanvasGroup>()!.Alpha = .62f + .34f * MathF.Cos(time * MathF.Tau)),
        };
        return new Widget(At.Fill(), "TimeWarning")
        {
            new CanvasGroup { BlocksTouches = false }, new Animator(new AnimatorController(pulse)),
            new Drawn(Lights.Danger, At.Fill()),
        };
    }
}
