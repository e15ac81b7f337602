/// <summary>A stage as the match stage reads it, whichever table its row comes from.</summary>
public interface IStageInfo
{
    int Id { get; }
    int StageId { get; }
    Difficulty Difficulty { get; }
    /// <summary>Slots of the rack.</summary>
    int SlotCount { get; }
    int TimeLimitSec { get; }
    int ComboPerOneCycle { get; }
    /// <summary>The in-stage tutorial to run; 0 is none.</summary>
    int TutorialId { get; }
    string DisplayStageId { get; }
    /// <summary>The goals, as positions in <see cref="StagePropList"/>.</summary>
    int[] MissionIndexList { get; }
    /// <summary>Stars for a clear with this many seconds left.</summary>
    int GetStarCountByLimitTime(float limitTime);
    /// <summary>The kinds of props with their counts, without empty pairs.</summary>
    IReadOnlyList<StagePropData> StagePropList { get; }
}
