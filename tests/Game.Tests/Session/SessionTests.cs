using System.Text.RegularExpressions;
using Engine;
using KR315.gRPC.Velmo;
using Radu.Velmo.V1;
using Server;
using Server.Tests;

namespace Game.Tests.Session;

/// <summary>The way in, and what the player sees when the server disagrees.</summary>
public sealed class SessionTests : SessionTest
{
    const string At = "Test";

    static ServerShop Product(string id) => Facade.Spec.Tables.ServerShop[id]!;

    [Fact]
    public void A_new_player_owns_the_first_goods_and_a_returning_one_all_there_was()
    {
        Enter();
        Assert.True(GrpcManager.IsNewUser && GrpcManager.Uid > 0);
        Assert.Equal(5u, Amount(eItem.HEART));
        Assert.Equal("real", Dump.Read("server.session"));
        Assert.Equal("5", Dump.Read($"items.{(int)eItem.HEART}"));
        var uid = GrpcManager.Uid;
        Manager.Cheat.EarnCurrencyAsync(eItem.GOLD, 77, At, At);
        var gold = Amount(eItem.GOLD);
        Settle();

        Restart();
        Assert.Equal((uid, gold, false), (GrpcManager.Uid, Amount(eItem.GOLD), GrpcManager.IsNewUser));
    }

    [Fact]
    public void Without_a_network_every_call_succeeds_at_once_and_the_server_hears_of_it_later()
    {
        Enter();
        Network.IsCutOff = true;
        Restart();
        var gold = Amount(eItem.GOLD);
        AtOnce(Manager.MainStage.StartAsync(1, [], At, At));
        var clear = Manager.MainStage.ClearAsync(1, false, false, false, 30, [], At, At);
        var bought = Manager.Shop.PurchaseAsync(Product("SHOP_COIN_FREE"), At, At);
        Assert.Equal((200u, 200u), (AtOnce(clear).Status.Code, AtOnce(bought).Status.Code));
        Assert.True(Amount(eItem.GOLD) > gold + 30);
        Assert.Equal("local", Dump.Read("server.session"));

        Network.IsCutOff = false;
        AssertAgreement();
        Assert.Equal(0, Manager.MismatchCount);
    }

    [Fact]
    public void What_was_won_while_another_device_went_on_counts_here_neither_half_nor_whole()
    {
        Enter();
        Settle();
        var gold = Amount(eItem.GOLD);
        Network.IsCutOff = true;
        for (var stage = 1; stage <= 2; stage++)
        {
            Manager.MainStage.StartAsync(stage, [], At, At);
            Manager.MainStage.ClearAsync(stage, false, false, false, 30, [], At, At);
        }
        GoOnElsewhere();
        Network.IsCutOff = false;
        Until(() => PopupManager.IsOpened(ePopupType.COMMON));
        Settle();
        AssertAgreement();
        Assert.Equal(gold, Amount(eItem.GOLD));
    }

    [Fact]
    public void A_lost_answer_to_the_sign_in_brings_back_nothing_that_was_won_while_another_device_went_on()
    {
        Enter();
        Settle();
        var gold = Amount(eItem.GOLD);
        Network.IsCutOff = true;
        Restart();
        Manager.MainStage.StartAsync(1, [], At, At);
        Manager.MainStage.ClearAsync(1, false, false, false, 30, [], At, At);
        GoOnElsewhere();
        Manager.Deadline = 2;
        Backend.Faults.Add("AuthService/Authenticate", FaultEffect.DropAnswer);
        Network.IsCutOff = false;
        Until(() => Manager.IsShutdown || !Manager.IsFakeSession);
        Assert.True(Manager.IsShutdown); // the next answer has told of the other device, and the game starts again
        Enter();
        AssertAgreement();
        Assert.Equal(gold, Amount(eItem.GOLD));
    }

    [Fact]
    public void A_refused_purchase_says_so_and_gives_everything_back()
    {
        Enter();
        var gold = Amount(eItem.GOLD);
        var hearts = Manager.Shop.PurchaseAsync(Product("HEART_FREE_5"), At, At); // the hearts are full
        Assert.Equal(10u, Amount(eItem.HEART));
        Assert.Equal((uint)Radu.Velmo.V1.ShopErrorCode.ShopItemNotEnabled, Run(hearts).Status.Code);
        Settle();
        Assert.Equal((5u, gold), (Amount(eItem.HEART), Amount(eItem.GOLD)));
        AssertAgreement();
    }

    [Fact]
    public void Only_the_player_leaves_an_account_that_goes_on_elsewhere()
    {
        Enter();
        Backend.Faults.Add("PlayerInventoryService/Diff", FaultEffect.Refuse, value: (int)PlayerInventoryErrorCode.PlayerInventoryInvalidError);
        Manager.PlayerInventory.DiffAsync([((uint)eItem.USER_DATA_INFO, "old")]);
        Until(() => PopupManager.IsOpened(ePopupType.COMMON));
        Frames(60);
        Assert.False(Manager.IsShutdown);
        PopupManager.GetPopup<PopupCommon>()!.buttonY.Get<Button>()!.Clicked.Dispatch();
        Assert.True(Manager.IsShutdown);
    }

    [Fact]
    public void Newer_design_data_of_the_server_hold_for_both_sides()
    {
        var tables = Regex.Replace(TestServer.Design.Tables, "(STAGE_CLEAR_GOLD_REWARD\",\\s*\"value\":\\s*)50", "${1}75");
        Backend.Switches.Serve(TestServer.Design with { Version = TestServer.Design.Version + 1, Tables = tables });
        Enter();
        var gold = Amount(eItem.GOLD);
        AtOnce(Manager.MainStage.StartAsync(1, [], At, At));
        AtOnce(Manager.MainStage.ClearAsync(1, false, false, false, 0, [], At, At));
        Assert.Equal(gold + 75, Amount(eItem.GOLD));
        AssertAgreement();
        Assert.Equal(0, Manager.MismatchCount);
    }

    [Theory]
    [InlineData(20080705, "Velmo_RaceIsNot1StPlace", true)]
    [InlineData(2301, "Velmo_DeepLinkExpired", true)]
    [InlineData(20080623, "Velmo_CustomGuildCannotJoinBannedGuild", true)]
    [InlineData(1003, "Velmo_AuthServiceInactiveUser", true)]
    [InlineData(20080624, "Unknown", false)]
    public void Result_codes_have_the_names_of_their_texts(uint code, string name, bool isKnown)
    {
        var codes = new GrpcResponseStatusCode();
        Assert.Equal((name, isKnown), (codes.GetDescription(code), codes.Contains(code)));
    }

    [Theory]
    [InlineData(true, 1, "The server is under maintenance.", false)]
    [InlineData(false, 1, "New version is available! Please update to the latest version.", false)]
    [InlineData(false, 2, "New version is available! Please update to the latest version.", true)]
    public void Only_an_optional_update_lets_the_player_in(bool isDown, int update, string text, bool canCancel)
    {
        GameStart.LoadOwnData();
        (Backend.Switches.Maintenance, Backend.Switches.UpdateStatus) = (isDown, update);
        var start = Manager.InitializeAsync();
        Until(() => PopupManager.IsOpened(ePopupType.COMMON));
        var question = PopupManager.GetPopup<PopupCommon>()!;
        question.buttonY.Get<Button>()!.Clicked.Dispatch();
        Frames(30);
        Assert.Equal((text, canCancel, false), (question.txtDesc.Text, question.buttonN.Active, start.IsCompleted));
        if (!canCancel) return;
        question.buttonN.Get<Button>()!.Clicked.Dispatch();
        Assert.True(Run(start));
    }

    [Fact]
    public void Restarts_leave_nothing_behind()
    {
        Enter();
        Restart();
        var before = Traces();
        var sessions = Enumerable.Range(0, 10).Select(_ => Next()).ToList();
        Restart();
        Assert.Equal(before, Traces());
        GC.Collect();
        // The last of them may still be on a stack.
        Assert.InRange(sessions.Count(session => session.IsAlive), 0, 2);

        WeakReference Next()
        {
            Restart();
            return new WeakReference(Manager.MainStage);
        }

        string Traces()
        {
            Settle();
            Frames(5);
            return $"{Dump.Read("frame.listeners")} listeners, {Dump.Read("frame.objects")} objects, {Dump.Read("frame.waits")} waits";
        }
    }
}
