using KR315.gRPC.Velmo;

namespace Game.Tests.Stage;

/// <summary>A player who has won many levels and needs no lessons.</summary>
static class Veteran
{
    /// <summary>Lets the player have won so many stages, with the next start.</summary>
    public static void ComeFar(int cleared)
    {
        for (int stage = 1; stage <= cleared; stage++)
        {
            bool isStreak = stage >= (int)SpecCall.Option(eOption.LOCK_STAGE_WINNING_STREAK) - 1;
            GrpcManager.Instance.MainStage.ClearAsync(stage, isStreak, false, false, 0, [], "Test", "Test");
            PDManager.Data.Stage.TrySetClearedStage(stage);
        }
        foreach (var lesson in PDManager.Data.Tutorial.GetUnCompletedTutorials().ToArray()) PDManager.Data.Tutorial.CompleteTutorial(lesson);
        PDManager.SaveImmediately();
    }
}
