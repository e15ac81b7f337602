using Game.Tests.Stage;
using static eLoadingType;

namespace Game.Tests.Shell;

/// <summary>What keeps taps away while the game is busy.</summary>
public class LockTests : StageTest
{
    [Fact]
    public void The_screen_is_free_when_the_last_one_lets_go_in_whatever_order()
    {
        var outer = ScreenLockManager.Hold("Pass");
        var inner = ScreenLockManager.Hold("Pass");
        ScreenLockManager.Lock("Race");
        ScreenLockManager.Lock("Race");
        outer.Dispose();
        outer.Dispose();
        ScreenLockManager.Unlock("Race");
        Assert.True(ScreenLockManager.IsScreendLocked && ScreenLockManager.Inst.goPanel.IsActive);
        inner.Dispose();
        Assert.False(ScreenLockManager.IsScreendLocked || ScreenLockManager.Inst.goPanel.IsActive);
    }

    [Fact]
    public void The_strongest_request_decides_how_waiting_looks()
    {
        var view = LoadingManager.Inst;
        (bool, bool, bool) Look() => (view.goPanel.IsActive, view.goNoDimmed.IsActive, view.goDimmed.IsActive);

        LoadingManager.AddRequest("Race", SOFT_WAIT_BLOCK);
        LoadingManager.AddRequest("Race", HARD_BLOCK);
        Assert.Equal((true, true, false), Look());
        Frames(300);
        LoadingManager.AddRequest("Buy", HARD_BLOCK);
        Assert.Equal((true, true, true), Look());
        LoadingManager.RemoveRequest("Buy");
        Assert.Equal((true, true, false), Look());
        Frames(590); // the ten seconds begin again
        Assert.False(LoadingManager.IsShowingLoading());
        Frames(20);
        Assert.True(LoadingManager.IsShowingLoading());
        LoadingManager.RemoveRequest("Race");
        Assert.False(view.goDimmed.IsActive || LoadingManager.IsLoading);
        LoadingManager.AddRequest("Next", JUST_WAIT_BLOCK);
        Frame();
        Assert.Equal((true, false, false), Look());
        LoadingManager.Clear();
        Frame();
        Assert.False(view.goPanel.IsActive);
    }
}
