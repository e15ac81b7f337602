using Engine;

namespace Zanth.Module.Sample;

/// <summary>A transition that is made of tweens.</summary>
public abstract class FaderTween : Component, ISceneTransition
{
    public Task TransitionIn(string? sceneName) => TweenIn();
    public Task TransitionOut(string? sceneName) => TweenOut();

    protected abstract Task TweenIn();
    protected abstract Task TweenOut();
}
