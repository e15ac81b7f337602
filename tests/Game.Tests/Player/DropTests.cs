using Engine;
using Game.Tests.Stage;
using Zanth.Module;

namespace Game.Tests.Player;

/// <summary>A reward in the lobby, from the burst to the counters.</summary>
public sealed class DropTests : StageTest
{
    [Theory]
    [InlineData(2, true)]
    [InlineData(0, false)] // no lobby to start from
    public void A_reward_holds_the_lobby_until_it_has_landed_and_then_lets_go(int starts, bool flies)
    {
        var centre = new Widget(At.Centre(400, 100), "Centre");
        for (int i = 0; i < starts; i++) centre.Add(new Widget(At.Left(100, 100, 150 * i)));
        new Widget(At.Fill(), "Lobby") { new Canvas(), centre.With(new ObjectReference(eObjectRefType.LOBBY_DROPITEM_CENTER)) }.Place();
        Frame();
        var bundle = new RewardBundle(true);
        bundle.Add(eItem.BOOST_TIMEUP, 2);
        bundle.Add(eItem.BUFF_INF_HEART_01_00, 1);

        UICurrencyView.Lock();
        var showing = ItemSystem.ShowLobbyDropReward(bundle, isChangeTab: false);
        Frames(20);
        Assert.Equal((flies, flies, flies), (ItemSystem.IsShowingReward, ScreenLockManager.IsScreendLocked, UICurrencyView.IsLock));
        FramesUntil(() => showing.IsCompleted, 5);
        Frames(2);
        Assert.Equal((false, false, false), (ItemSystem.IsShowingReward, ScreenLockManager.IsScreendLocked, UICurrencyView.IsLock));
    }
}
