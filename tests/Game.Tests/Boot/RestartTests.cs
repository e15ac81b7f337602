using Dunnick.InGame;
using Dunnick.InGame.State;
using Engine;
using Game.Tests.Session;
using Zanth.Module;

namespace Game.Tests.Boot;

/// <summary>The way into the game, again and again in one process.</summary>
public class RestartTests : SessionTest
{
    static bool IsPlaying =>
        InGameManager.IsInstantiated && InGameManager.Inst.CurrentFlowState is FlowStateInGamePlay && !Facade.ScreenFadeInOutLoading!.IsCovering;

    /// <summary>What stays alive: objects, running components, waits, and bytes.</summary>
    (string Frame, long Bytes) Living()
    {
        Settle();
        var frame = Dump.Take()["frame"]!.AsObject();
        frame.Remove("count");
        return (frame.ToJsonString(), GC.GetTotalMemory(forceFullCollection: true));
    }

    [Fact]
    public void Fifty_restarts_leave_nothing_behind()
    {
        GameStart.Play();
        Until(() => IsPlaying);
        for (int i = 0; i < 30; i++) Restart(); // until the database's cache is as large as it gets
        var first = Living();
        int listeners = TimeSystem.Inst.OnSecond.Count;
        for (int i = 0; i < 20; i++) Restart();
        var last = Living();
        Assert.Equal(first.Frame, last.Frame);
        Assert.Equal(listeners, TimeSystem.Inst.OnSecond.Count);
        Assert.InRange(last.Bytes - first.Bytes, long.MinValue, 1 << 20);

        long played = PDManager.Data.Info.TotalPlaySec;
        for (int i = 0; i < 600; i++) Frame();
        Assert.InRange(PDManager.Data.Info.TotalPlaySec - played, 9, 11);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_start_that_is_cut_short_by_the_next_ends_without_a_trace()
    {
        GameStart.Play();
        var cuts = Cut();
        Until(() => cuts.IsCompleted);
        Until(() => IsPlaying);
        Assert.Empty(Errors);

        // In the middle of a frame, before the start itself has its turn in it.
        static async Task Cut()
        {
            for (int frames = 1; frames < 20; frames++)
            {
                for (int i = 0; i < frames; i++) await Wait.NextFrame();
                UniversalSceneHandler.GoToPreSplash();
            }
        }
    }

    new void Restart()
    {
        UniversalSceneHandler.GoToPreSplash();
        Frame();
        Assert.False(IsPlaying);
        Until(() => IsPlaying);
    }
}
