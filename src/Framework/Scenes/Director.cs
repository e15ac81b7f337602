using Engine;
using Zanth.Pattern;
using Zanth.Utils;

namespace Zanth.Module;

/// <summary>
/// Changes scenes in a fixed order, with transitions and a loading screen:
/// <c>Director.Change("Main").WithLoading("Loading").SetMinLoadingTime(2)</c>.
/// The options count when they are set in the frame of the change.
/// </summary>
public sealed class Director : SingletonBehaviour<Director>
{
    readonly Dictionary<string, ISceneLoading> _loadingTable = [];
    ISceneLoading? _sceneLoading;
    float _minLoadingTime;

    /// <summary>Called after every change.</summary>
    public DirectorCallback? OnChangeCompleteCallback;

    /// <summary>Loading screens that come with the director; each goes by the name of its object.</summary>
    public IReadOnlyList<SceneObject> Loadings { get; init; } = [];

    public bool IsLoading { get; private set; }

    public override bool IsDontDestroy => true;

    /// <summary>Starts a change. While one is under way, another is ignored.</summary>
    public static Director Change(string sceneName)
    {
        Inst.ChangeTo(sceneName).RunAlone();
        return Inst;
    }

    /// <summary>Covers the change with a registered screen, or with the built-in one of this name.</summary>
    public Director WithLoading(string loadingName)
    {
        RegisterLoadingBuiltIn(loadingName, "");
        _sceneLoading = _loadingTable.GetValueOrDefault(loadingName);
        return this;
    }

    /// <param name="minLoadingTime">Seconds that the progress takes at least.</param>
    public Director SetMinLoadingTime(float minLoadingTime)
    {
        _minLoadingTime = minLoadingTime;
        return this;
    }

    /// <summary>Makes a loading screen known; the first one of a name stays.</summary>
    public static void RegisterLoading(string name, ISceneLoading? loading)
    {
        var table = Inst._loadingTable;
        if (loading is null || table.ContainsKey(name) || table.ContainsValue(loading)) return;
        loading.Initialize();
        loading.Hide();
        table.Add(name, loading);
    }

    /// <summary>Registers a loading screen that is a built-in template.</summary>
    /// <param name="path">Where the template lies; empty when that is its name.</param>
    public static void RegisterLoadingBuiltIn(string name, string? path)
    {
        if (Inst._loadingTable.ContainsKey(name)) return;
        var screen = BuiltIn.Template(string.IsNullOrEmpty(path) ? name : path)?.Build();
        if (screen?.Get<ISceneLoading>() is not { } loading) return;
        screen.Place(Inst.Object);
        RegisterLoading(name, loading);
    }

    protected override void OnFireAwake()
    {
        foreach (var screen in Loadings)
        {
            if (screen.Get<ISceneLoading>() is not { } loading) continue;
            loading.Initialize();
            _loadingTable.TryAdd(screen.Name, loading);
        }
    }

    /// <summary>Lets the program's first scene come in.</summary>
    [StartHook(StartMoment.AfterFirstScene)]
    static void OnAfterSceneLoad()
    {
        var scene = Scenes.Active;
        var handler = scene.FindComponent<ISceneHandler>();
        handler?.OnEnterStart();
        if (scene.FindComponent<ISceneTransition>() is { } transition) Enter().RunAlone();

        async Task Enter()
        {
            scene.TakesTouches = false;
            try { await transition.TransitionIn(null); }
            finally { scene.TakesTouches = true; }
            handler?.OnEnterDone();
        }
    }

    async Task ChangeTo(string sceneName)
    {
        if (IsLoading) return;
        (IsLoading, _sceneLoading, _minLoadingTime) = (true, null, 0);
        var old = Scenes.Active;
        old.TakesTouches = false;
        SceneLoad? load = null;
        ISceneHandler? handler;
        try
        {
            await Wait.NextFrame();
            load = Scenes.Load(sceneName + SceneTemplateAttribute.Suffix);
            load.MayActivate = false;
            await Leave(old, load, sceneName);
            load.MayActivate = true;
            await load;
            var scene = load.Scene ?? throw new InvalidOperationException($"The change to {sceneName} has failed.");
            scene.TakesTouches = false;
            handler = scene.FindComponent<ISceneHandler>();
            await Enter(scene, handler, old.Name);
        }
        catch
        {
            load?.Cancel();
            _sceneLoading?.Hide();
            throw;
        }
        finally
        {
            old.TakesTouches = true;
            if (load?.Scene is { } entered) entered.TakesTouches = true;
            IsLoading = false;
        }
        handler?.OnEnterDone();
        OnChangeCompleteCallback?.Invoke();
    }

    async Task Leave(Scene scene, SceneLoad load, string next)
    {
        // A scene that is held back counts as loaded at 0.9.
        float Loaded() => load.Progress / .9f;

        if (_sceneLoading is null && scene.FindComponent<ILoadingProgress>() is { } display) await Progress(display, 0, 1, Loaded);
        if (scene.FindComponent<ISceneTransition>() is { } transition) await transition.TransitionOut(next);
        _sceneLoading?.Show();
        if (_sceneLoading is ISceneTransition cover) await cover.TransitionIn(next);
        if (_sceneLoading is ILoadingProgress shown) await Progress(shown, 0, .5f, Loaded);
        scene.FindComponent<ISceneHandler>()?.OnExit();
    }

    async Task Enter(Scene scene, ISceneHandler? handler, string previous)
    {
        handler?.OnEnterStart();
        if (_sceneLoading is ILoadingProgress shown) await Progress(shown, .5f, .5f, () => handler?.Progress ?? 1);
        if (_sceneLoading is ISceneTransition cover) await cover.TransitionOut(previous);
        _sceneLoading?.Hide();
        if (scene.FindComponent<ISceneTransition>() is { } transition) await transition.TransitionIn(previous);
    }

    /// <summary>Shows a part of the way until its source has reached 1 and its share of the least time has passed.</summary>
    async Task Progress(ILoadingProgress display, float start, float length, Func<float> source)
    {
        var begun = Time.Real;
        var least = length * _minLoadingTime;
        for (float progress = 0; progress < 1;)
        {
            progress = source();
            if (least > 0) progress = MathF.Min(progress, (float)(Time.Real - begun) / least);
            display.OnProgress(start + progress * length);
            await Wait.NextFrame();
        }
    }
}
