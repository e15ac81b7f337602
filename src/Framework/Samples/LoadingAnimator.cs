using Engine;

namespace Zanth.Module.Sample;

/// <summary>A loading screen that grows over the scene and shrinks away from the next one.</summary>
public sealed class LoadingAnimator(Animator animator, Image bar) : FaderAnimation(animator, OutSeconds), ILoadingBar
{
    const float InSeconds = .3f, OutSeconds = 2;

    [Template("LoadingAnimator")]
    static SceneObject Build()
    {
        var animator = new Animator(new AnimatorController(
            new Clip(In, InSeconds) { Track.Scale(Page.Panel, (0, 0), (InSeconds, 1)) },
            new Clip(Out, OutSeconds) { Track.Scale(Page.Panel, (0, 1), (OutSeconds, 0)) }).On(In, In).On(Out, Out));
        return Page.Cover(Colour.Rgb(0x5B3F73), Page.Bar(out var bar)).With(animator, new LoadingAnimator(animator, bar));
    }

    public Image Bar => bar;
}
