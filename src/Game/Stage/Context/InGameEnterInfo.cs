namespace Dunnick.InGame;

/// <summary>What a stage is entered with.</summary>
public sealed class InGameEnterInfo
{
    public required IStageInfo StageInfo { get; init; }

    /// <summary>The boosters that the player has chosen before the stage.</summary>
    public eItem[] Boosters { get; init; } = [];

    /// <summary>An advert has brought a rocket.</summary>
    public bool IsAdBoost { get; init; }

    /// <summary>Stages won in a row.</summary>
    public int CurrentStreakCount { get; init; }
    public InGameChallengeInfo CurrentChallengeInfo { get; init; }
    public bool IsInfHeart { get; init; }

    public bool IsUseReadyRocket => Boosters.Contains(eItem.BOOST_SIZEUP);
    public bool IsUseReadySandglass => Boosters.Contains(eItem.BOOST_TIMEUP);
}
