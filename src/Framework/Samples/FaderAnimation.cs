using Engine;

namespace Zanth.Module.Sample;

/// <summary>A transition that an animator plays, with a trigger for each way.</summary>
public abstract class FaderAnimation(Animator animator) : Component, ISceneTransition
{
    protected const string In = "In", Out = "Out";

    protected Animator Animator => animator;

    public Task TransitionIn(string? sceneName) => AnimationIn();
    public Task TransitionOut(string? sceneName) => AnimationOut();

    protected abstract Task AnimationIn();
    protected abstract Task AnimationOut();
}
