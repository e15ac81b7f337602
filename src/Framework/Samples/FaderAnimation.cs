using Engine;

namespace Zanth.Module.Sample;

/// <summary>A transition that an animator plays, with a trigger for each way.</summary>
/// <param name="outSeconds">How long the way out takes; the way in is not waited for.</param>
public abstract class FaderAnimation(Animator animator, float outSeconds) : Component, ISceneTransition
{
    protected const string In = "In", Out = "Out";

    public async Task TransitionIn(string? sceneName)
    {
        animator.SetTrigger(In);
        await Wait.NextFrame(Life);
    }

    public async Task TransitionOut(string? sceneName)
    {
        animator.SetTrigger(Out);
        await Wait.Seconds(outSeconds, Life);
    }
}
