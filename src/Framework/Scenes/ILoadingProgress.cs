namespace Zanth.Module;

/// <summary>Shows how far a change of scenes is, from 0 to 1.</summary>
public interface ILoadingProgress
{
    void OnProgress(float progress);
}
