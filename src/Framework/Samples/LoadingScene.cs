using Engine;

namespace Zanth.Module.Sample;

/// <summary>A loading screen that fades in and shows how far the change is.</summary>
public sealed class LoadingScene(CanvasGroup group, Image bar) : Component, ISceneLoading, ISceneTransition, ILoadingProgress
{
    [Template("LoadingScene")]
    static SceneObject Build()
    {
        var group = new CanvasGroup();
        var page = Page.Build("Loading …", Colour.Rgb(0x35424F), Page.Bar(out var bar)).With(group, new LoadingScene(group, bar));
        page.Get<Canvas>()!.Order = 1000;
        return page;
    }

    public void Initialize() { }

    public void Show()
    {
        bar.Fill = 0;
        Object.Active = true;
    }

    public void Hide() => Object.Active = false;
    public void OnProgress(float progress) => bar.Fill = progress;

    public async Task TransitionIn(string? sceneName)
    {
        group.Alpha = 0;
        await group.FadeTo(1, .3f).Real();
    }

    public async Task TransitionOut(string? sceneName) => await group.FadeTo(0, .3f).Real();
}
