using Dunnick.InGame;

namespace Game.Tests.Stage;

public class MemoryTests : StageTest
{
    [Fact]
    public void Stages_leave_nothing_behind()
    {
        const int first = 21, last = 27;
        long before = 0;
        for (int stage = first; stage <= last; stage++)
        {
            Play(stage);
            InGameManager.Inst.EndScene();
            Frames(3);
            if (stage == first + 1) before = GC.GetTotalMemory(forceFullCollection: true);
        }
        // The models of one stage alone take two megabytes.
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - before, long.MinValue, 2_000_000);
    }
}
