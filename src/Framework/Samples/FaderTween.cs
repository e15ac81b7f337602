using Engine;

namespace Zanth.Module.Sample;

/// <summary>A transition made of a tween: something trembles while the next scene comes. Nobody waits for it.</summary>
public abstract class FaderTween(Transform trembling) : Component, ISceneTransition
{
    const float Seconds = 2, Strength = .2f, Frequency = 10;

    public async Task TransitionIn(string? sceneName)
    {
        _ = Tween.Share(trembling, Seconds, Tremble).Ease(Ease.Linear);
        await Wait.NextFrame(Life);
    }

    public async Task TransitionOut(string? sceneName) => await Wait.NextFrame(Life);

    void Tremble(float t) => trembling.LocalScale = new(1 + Strength * (1 - t) * MathF.Sin(t * Seconds * Frequency * MathF.Tau));
}
