namespace Game.Tests.Lobby;

/// <summary>What the player has got somewhere in the lobby flies on its home page.</summary>
public sealed class RewardTests : LobbyTest
{
    [Fact]
    public void The_lobby_turns_home_and_the_counters_wait_for_the_first_piece()
    {
        Enter(24);
        FramesUntilQuiet();
        LobbyUI.Inst.Bottom.Select(UILobbyBottom.eViewType.TAB_2);
        var bundle = new RewardBundle(true);
        bundle.Add(eItem.GOLD, 100);
        bundle.Add(eItem.BOOST_SIZEUP, 1);

        UICurrencyView.Lock();
        var showing = ItemSystem.ShowLobbyDropReward(bundle, isChangeTab: true);
        Frames(40);
        Assert.Equal(UILobbyBottom.eViewType.TAB_3, LobbyUI.Inst.Bottom.tabView.ViewType);
        Assert.True(UICurrencyView.IsLock && !showing.IsCompleted);
        FramesUntil(() => showing.IsCompleted, 8);
        Assert.False(UICurrencyView.IsLock);
    }

    [Fact]
    public void Nothing_opens_over_flying_coins_and_nobody_waits_for_those_that_the_stage_takes_away()
    {
        Enter(24);
        FramesUntilQuiet();
        var bundle = new RewardBundle(true);
        bundle.Add(eItem.GOLD, 100);
        var showing = ItemSystem.ShowLobbyDropReward(bundle, isChangeTab: true);
        Frames(30);
        FramesUntil(() => !ScreenLockManager.IsScreendLocked, 5);
        Assert.True(ItemSystem.IsShowingReward); // the coins fly, and the player may go on
        DroppedItemManager.ClearDroppedItem();
        Frames(3);
        Assert.True(showing.IsCompletedSuccessfully && !ItemSystem.IsShowingReward);
    }
}
