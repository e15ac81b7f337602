using System.Numerics;
using Engine;

namespace Zanth.Module.Sample;

/// <summary>A loading screen whose bar trembles when it comes.</summary>
public sealed class LoadingTween(Transform trembling, Image bar) : FaderTween, ILoadingBar
{
    const float Seconds = 2, Frequency = 10;

    static readonly Vector3 strength = new(.2f, .2f, 1);

    [Template("LoadingTween")]
    static SceneObject Build()
    {
        var whole = Page.Bar(out var bar);
        return Page.Cover(Colour.Rgb(0x3F6B73), whole).With(new LoadingTween(whole.Transform, bar));
    }

    public Image Bar => bar;

    protected override async Task TweenIn()
    {
        _ = Tween.Share(trembling, Seconds, Tremble).Ease(Ease.Linear);
        await Wait.NextFrame(Life);
    }

    protected override async Task TweenOut() => await Wait.NextFrame(Life);

    void Tremble(float t) => trembling.LocalScale = Vector3.One + strength * ((1 - t) * MathF.Sin(t * Seconds * Frequency * MathF.Tau));
}
