using Engine;
using Zanth.Utils;

namespace Zanth.Module.Sample;

/// <summary>Leads from one sample scene to the other and shows how the change goes on.</summary>
public sealed class SceneHandler(string name, Image bar) : Component, ISceneHandler, ILoadingProgress
{
    [Showcase("scene-changes")]
    static void Open() => Director.Change("Main");

    [SceneTemplate("Main")]
    static IEnumerable<SceneObject> Main() => Build("Main", "SceneA", Colour.Rgb(0x3E7C59));

    [SceneTemplate("SceneA")]
    static IEnumerable<SceneObject> SceneA() => Build("SceneA", "Main", Colour.Rgb(0x8A4B5C));

    static IEnumerable<SceneObject> Build(string name, string other, Colour colour)
    {
        // Closed from the start, as a loading screen goes before the scene comes in.
        var curtain = new Image(Colour.Black, catchesTouches: false);
        var page = Page.Build(name, colour,
            Page.Button("Change", () => Director.Change(other)),
            Page.Button("Change behind black, 2 s", () => Director.Change(other).WithLoading("Loading").SetMinLoadingTime(2)),
            Page.Button("Change with a bar, 2 s", () => Director.Change(other).WithLoading("LoadingScene").SetMinLoadingTime(2)),
            Page.Button("Change with a cover, 3 s", () => Director.Change(other).WithLoading("LoadingAnimator").SetMinLoadingTime(3)),
            Page.Button("Change with a shake, 2 s", () => Director.Change(other).WithLoading("LoadingTween").SetMinLoadingTime(2)),
            Page.Bar(out var bar));
        page.Add(new Widget(At.Fill()).With(curtain));
        return [page.With(new SceneHandler(name, bar), new Fader(curtain))];
    }

    public void OnEnterStart() => zanth.Log($"[{name}] OnEnterStart");
    public void OnEnterDone() => zanth.Log($"[{name}] OnEnterDone");
    public void OnExit() => zanth.Log($"[{name}] OnExit");
    public void OnProgress(float progress) => bar.Fill = progress;
}
