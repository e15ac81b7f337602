using Dunnick.InGame;
using Dunnick.InGame.State;
using Engine;
using Game.Tests.Stage;

namespace Game.Tests.Boot;

/// <summary>The way into the game, again and again in one process.</summary>
public class RestartTests : StageTest
{
    static bool IsPlaying => InGameManager.IsInstantiated && InGameManager.Inst.CurrentFlowState is FlowStateInGamePlay;

    /// <summary>What stays alive: objects, running components, waits, and bytes.</summary>
    static (string Frame, long Bytes) Living()
    {
        var frame = Dump.Take()["frame"]!.AsObject();
        frame.Remove("count");
        return (frame.ToJsonString(), GC.GetTotalMemory(forceFullCollection: true));
    }

    [Fact]
    public void Fifty_restarts_leave_nothing_behind()
    {
        Loop.Reset();
        GameStart.Play();
        FramesUntil(() => IsPlaying, 30);
        Restart();
        Restart();
        var first = Living();
        for (int i = 0; i < 48; i++) Restart();
        var last = Living();
        Assert.Equal(first.Frame, last.Frame);
        Assert.InRange(last.Bytes - first.Bytes, long.MinValue, 1 << 20);
        Assert.Empty(Errors);
    }

    void Restart()
    {
        UniversalSceneHandler.GoToPreSplash();
        Frame();
        Assert.False(IsPlaying);
        FramesUntil(() => IsPlaying && !Facade.ScreenFadeInOutLoading!.IsCovering, 30);
    }
}
