using KR315.gRPC.Velmo;
using Radu.Velmo.V1;

/// <summary>Reports the end of a stage, and what it means for the player's records.</summary>
public abstract class BattleDataBase
{
    /// <summary>For a stage that is only shown: it has no player.</summary>
    public static readonly BattleDataBase None = new Nobody();

    /// <summary>The stages after which campaigns hear of a player's progress, in the order of their steps.</summary>
    static readonly int[] progressStages = [1, 3, 5, 7, 10, 15, 20, 30, 45, 60, 80, 100];

    /// <summary>The stage is won.</summary>
    public virtual Task ClearStage() => Task.CompletedTask;

    /// <summary>The stage is lost, and the player doesn't want to go on.</summary>
    public virtual Task FailStage() => Task.CompletedTask;

    /// <summary>The player leaves in the middle of the stage.</summary>
    public virtual Task LeaveStage() => Task.CompletedTask;

    /// <summary>What follows every lost stage, however it was lost.</summary>
    /// <param name="isSplash">It was lost when the game was closed, and the start settles that.</param>
    public static async Task DoAfaterFailStage(bool isSplash)
    {
        // An event may wait for the server. When the game is closed meanwhile, the next start settles the rest, but takes no second heart.
        PDManager.Data.Stage.StartPlaying(isUseHeart: false);
        PDManager.SaveNow();
        foreach (var live in LiveEvents.All) await live.StageFailed(isSplash);
        PDManager.Data.Stage.StopPlaying();
        PDManager.Data.Info.ResetWinStreak();
        PDManager.SaveImmediately();
    }

    /// <summary>Gives every event the points that the stage has earned.</summary>
    protected static List<MilestoneItem> RewardDefaultMilestoneItems(StageResult stage)
    {
        var points = new List<MilestoneItem>();
        foreach (var live in LiveEvents.All) live.StageCleared(stage, points);
        return points;
    }

    protected static void LogProgressEvent()
    {
        if (Array.IndexOf(progressStages, Facade.stage) is >= 0 and var step) LogManager.progress(step + 1, GrpcManager.IsNewUser);
    }

    sealed class Nobody : BattleDataBase;
}
