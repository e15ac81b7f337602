using Engine;

namespace Zanth.Module.Sample;

/// <summary>A loading screen that shows how far the change is.</summary>
public interface ILoadingBar : ISceneLoading, ILoadingProgress
{
    SceneObject Object { get; }
    Image Bar { get; }

    void ISceneLoading.Initialize() { }

    void ISceneLoading.Show()
    {
        Bar.Fill = 0;
        Object.Active = true;
    }

    void ISceneLoading.Hide() => Object.Active = false;
    void ILoadingProgress.OnProgress(float progress) => Bar.Fill = progress;
}
