using Brasswick.gRPC;
using Engine;
using KR315.gRPC.Velmo;
using Radu.Velmo.V1;
using Server;

namespace Game.Tests.Session;

/// <summary>Who the player is, on this device and the next.</summary>
public sealed class AccountTests : SessionTest
{
    const string At = "Test";

    void Unregister(uint uid) => Task.Run(() => Backend.Switches.Unregister(uid)).GetAwaiter().GetResult();

    static PopupCommon Question => PopupManager.GetPopup<PopupCommon>()!;

    static void Press(Content.Interface.ToyButton button) => button.Get<Button>()!.Clicked.Dispatch();

    /// <summary>Links an account, loses it and begins anew as a guest.</summary>
    uint LeaveLinkedAccount()
    {
        Enter();
        Assert.NotNull(Run(Manager.Authenticate(AuthPlatform.Google)));
        Manager.Cheat.EarnCurrencyAsync(eItem.GOLD, 1234, At, At);
        Settle();
        var uid = GrpcManager.Uid;
        Manager.PrepareAuthOterAndLogOut(AuthPlatform.Unspecified, "");
        Assert.True(Application.IsQuitting);
        Enter();
        Assert.NotEqual(uid, GrpcManager.Uid);
        return uid;
    }

    [Fact]
    public void A_guest_can_become_the_player_who_has_the_account()
    {
        var uid = LeaveLinkedAccount();
        var guest = GrpcManager.Uid;

        Assert.Null(Run(Manager.Authenticate(AuthPlatform.Google)));
        Assert.True(Manager.IsDuplicateLogin);
        Press(Question.buttonN);
        Assert.False(PopupManager.IsOpened(ePopupType.COMMON));
        Assert.Equal(guest, GrpcManager.Uid);

        Run(Manager.Authenticate(AuthPlatform.Google));
        Press(Question.buttonY);
        Assert.True(Manager.IsShutdown);
        Until(() => GrpcManager.Uid == uid && Amount(eItem.GOLD) >= 1234); // the game has started again by itself
    }

    [Fact]
    public void A_link_that_gets_lost_is_no_other_players_account()
    {
        Enter();
        Backend.Faults.Add("AuthService/Create", FaultEffect.Status, value: 14);
        Assert.Null(Run(Manager.Authenticate(AuthPlatform.Google)));
        Assert.False(Manager.IsDuplicateLogin || PopupManager.IsOpened(ePopupType.COMMON));
        Assert.NotNull(Run(Manager.Authenticate(AuthPlatform.Google)));
    }

    [Fact]
    public void A_deleted_account_can_be_restored()
    {
        var uid = LeaveLinkedAccount();
        Unregister(uid);
        Assert.False(Run(Manager.RestoreAndGoSplashAsync()));

        Assert.Null(Run(Manager.Authenticate(AuthPlatform.Google)));
        Assert.True(Run(Manager.RestoreAndGoSplashAsync()));

        // The game starts again by itself, and the guest is asked whether to give way to the restored player.
        Until(() => PopupManager.IsOpened(ePopupType.COMMON));
        Press(Question.buttonY);
        Until(() => GrpcManager.Uid == uid);
    }

    [Fact]
    public void Who_finds_the_own_account_deleted_can_restore_it()
    {
        Enter();
        var uid = GrpcManager.Uid;
        Settle();
        Unregister(uid);
        Manager.Shutdown(GrpcShutdown.Normal);
        _ = Manager.InitializeAsync(); // which waits for the answer
        Until(() => PopupManager.IsOpened(ePopupType.ACCOUNT_RESTORE));
        Assert.True(Run(Manager.RestoreAndGoSplashAsync()));
        Until(() => GrpcManager.Uid == uid && !Manager.IsShutdown && !Manager.IsFakeSession);
    }

    [Fact]
    public void A_player_who_gives_up_the_account_leaves_nothing_behind()
    {
        Enter();
        Preferences.Set("BGM", 0);
        var uid = GrpcManager.Uid;
        Assert.True(Run(Manager.DeleteAccount()));
        Assert.True(Application.IsQuitting && !Preferences.Has("BGM"));
        Enter();
        Assert.NotEqual(uid, GrpcManager.Uid);
    }
}
