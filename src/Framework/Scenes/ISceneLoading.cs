namespace Zanth.Module;

/// <summary>A screen that covers a change of scenes. It may be a transition and show progress as well.</summary>
public interface ISceneLoading
{
    void Initialize();
    void Show();
    void Hide();
}
