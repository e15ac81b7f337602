namespace Vov;

/// <summary>Points of a season that lead up reward ladders. The server keeps the same.</summary>
public interface ILadderRecord
{
    /// <summary>The one that points and levels belong to.</summary>
    int Season { get; }

    /// <summary>All points, also those that the player has not been shown.</summary>
    int Earned { get; }

    /// <summary>The points that count.</summary>
    int Point { get; }

    int Level { get; }

    void SetLevel(int level);

    IEnumerable<LadderReward> Levels { get; }

    /// <summary>The server has answered that the player takes part.</summary>
    bool IsServerStarted { get; }

    void SetServerStarted();

    /// <summary>Sets what the server has counted differently. It counts as shown.</summary>
    void CorrectPoints(int earned);
}
