using System.Runtime.CompilerServices;
using Dunnick.InGame;
using Dunnick.InGame.State;
using Dunnick.InGame.UI;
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
    public void Restarts_leave_nothing_behind()
    {
        GameStart.Play();
        Until(() => IsPlaying);
        const int restarts = 10, allowed = 1 << 19;
        for (int i = 0; i < restarts; i++) Restart();
        var (first, listeners) = (Living(), TimeSystem.Inst.OnSecond.Count);
        long grown = long.MaxValue, before = first.Bytes;
        for (int round = 0; round < 12 && grown > allowed; round++) // the database's cache grows for a while; what leaks never stops
        {
            for (int i = 0; i < restarts; i++) Restart();
            var now = Living();
            Assert.Equal((first.Frame, listeners), (now.Frame, TimeSystem.Inst.OnSecond.Count));
            (grown, before) = (now.Bytes - before, now.Bytes);
        }
        Assert.InRange(grown, long.MinValue, allowed);

        long played = PDManager.Data.Info.TotalPlaySec;
        for (int i = 0; i < 600; i++) Frame();
        Assert.InRange(PDManager.Data.Info.TotalPlaySec - played, 9, 11);
        Assert.Empty(Errors);
    }

    /// <summary>Clocks that have flown, and a question whose text was never shown, know the stage that they belong to.</summary>
    [Theory]
    [InlineData(ePopupType.BATTLE_FAIL)]
    [InlineData(ePopupType.PAUSE_EXIT)]
    public void A_restart_lets_go_of_the_stage(ePopupType question)
    {
        GameStart.Play();
        Until(() => IsPlaying);
        var stage = Play(question);
        Restart();
        PopupManager.Show(ePopupType.PAUSE_EXIT).RunAlone(); // the next text that is bound ends what is left of dead ones
        Frames(60);
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        Assert.False(stage.IsAlive);
    }

    /// <summary>In a method of its own, whose variables end with it.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    WeakReference Play(ePopupType question)
    {
        if (question == ePopupType.BATTLE_FAIL) InGameManager.Inst.Context.DecreaseLimitTime(1000);
        else PopupManager.Show(question).RunAlone();
        Until(() => PopupManager.IsOpened(question));
        if (question == ePopupType.BATTLE_FAIL)
        {
            InGameManager.Inst.AddNextState<FlowStateInGameContinue>();
            Until(() => IsPlaying);
            Frames(150); // until the clocks lie in their pool again
        }
        return new(question == ePopupType.PAUSE_EXIT ? PopupManager.GetPopup<PopupPauseExit>()! : InGameManager.Inst.Context.InGameUI);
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
