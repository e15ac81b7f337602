using Dunnick.InGame;

namespace Game.Tests.Stage;

public class MemoryTests : StageTest
{
    /// <summary>What a stage leaves on purpose, such as the models of its toys, is there after the first round.</summary>
    [Fact]
    public void Stages_leave_nothing_behind()
    {
        long before = PlayRound(), grown = long.MaxValue;
        for (int round = 0; round < 4 && grown > 500_000; round++) // now and then a toy is ready late; what leaks never stops
        {
            long now = PlayRound();
            (grown, before) = (now - before, now);
        }
        // The models of one stage alone take two megabytes.
        Assert.InRange(grown, long.MinValue, 500_000);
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
