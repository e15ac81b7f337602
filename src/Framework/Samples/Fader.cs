using Engine;

namespace Zanth.Module.Sample;

/// <summary>A scene's transition: its black curtain clears when the scene comes and closes when it goes.</summary>
public class Fader(Image curtain) : Component, ISceneTransition
{
    const float Seconds = .5f;

    public virtual Task TransitionIn(string? sceneName) => Fade(Colour.Black, Colour.Black.WithAlpha(0));
    public virtual Task TransitionOut(string? sceneName) => Fade(Colour.Black.WithAlpha(0), Colour.Black);

    protected async Task Fade(Colour start, Colour end)
    {
        curtain.Colour = start;
        await Tween.Value(curtain, () => curtain.Colour, colour => curtain.Colour = colour, end, Seconds).Ease(Ease.Linear).Real();
    }
}
