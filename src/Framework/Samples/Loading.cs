using Engine;

namespace Zanth.Module.Sample;

/// <summary>The plainest loading screen: black while scenes change.</summary>
public sealed class Loading(Image curtain) : Fader(curtain), ISceneLoading, ILoadingProgress
{
    [Template("Loading")]
    static SceneObject Build()
    {
        var curtain = new Image(Colour.Black);
        return new Widget(At.Fill()) { new Widget(At.Fill()).With(curtain) }.With(new Canvas { Order = 1000 }, new Loading(curtain));
    }

    public void Initialize() { }
    public void Show() => Object.Active = true;
    public void Hide() => Object.Active = false;

    /// <summary>There is nothing to see of it, but only who hears of the progress stays for the least time.</summary>
    public void OnProgress(float progress) { }

    // It covers the scene when it comes, the other way round than a scene's own curtain.
    public override Task TransitionIn(string? sceneName) => base.TransitionOut(sceneName);
    public override Task TransitionOut(string? sceneName) => base.TransitionIn(sceneName);
}
