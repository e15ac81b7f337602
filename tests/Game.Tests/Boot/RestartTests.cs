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

    new void Restart()
    {
        UniversalSceneHandler.GoToPreSplash();
        Frame();
        Assert.False(IsPlaying);
        Until(() => IsPlaying);
    }
}
