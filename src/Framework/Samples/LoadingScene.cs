using Engine;

namespace Zanth.Module.Sample;

/// <summary>A loading screen that fades in and out.</summary>
public sealed class LoadingScene(CanvasGroup group, Image bar) : Component, ILoadingBar, ISceneTransition
{
    [Template("LoadingScene")]
    static SceneObject Build()
    {
        var group = new CanvasGroup();
        return Page.Cover(Colour.Rgb(0x35424F), Page.Bar(out var bar)).With(group, new LoadingScene(group, bar));
    }

    public Image Bar => bar;

    public async Task TransitionIn(string? sceneName)
    {
        group.Alpha = 0;
        await group.FadeTo(1, .3f).Real();
    }

    public async Task TransitionOut(string? sceneName) => await group.FadeTo(0, .3f).Real();
}
