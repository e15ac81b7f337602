using Dunnick.InGame;

namespace Game.Tests.Stage;

public class MemoryTests : StageTest
{
    /// <summary>What a stage leaves on purpose, such as the models of its toys, is there after the first round.</summary>
    [Fact]
    public void Stages_leave_nothing_behind()
    {
        long first = PlayRound(), second = PlayRound();
        // The models of one stage alone take two megabytes.
        Assert.InRange(second - first, long.MinValue, 500_000);
    }

    /// <returns>The bytes that are in use afterwards.</returns>
    long PlayRound()
    {
        for (int stage = 21; stage <= 23; stage++)
        {
            Play(stage);
            InGameManager.Inst.EndScene();
            Frames(3);
        }
        return GC.GetTotalMemory(forceFullCollection: true);
    }
}
