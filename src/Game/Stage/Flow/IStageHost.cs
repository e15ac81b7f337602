namespace Dunnick.InGame;

/// <summary>Where the player is between stages. It registers as <see cref="InGameManager.Host"/>.</summary>
public interface IStageHost
{
    /// <summary>Makes room for a stage, once nothing there moves any more.</summary>
    Task Hide();

    /// <summary>The stage is over, or could not be entered.</summary>
    void Show();
}
