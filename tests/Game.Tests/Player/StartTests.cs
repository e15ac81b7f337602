using KR315.gRPC.Velmo;

namespace Game.Tests.Player;

/// <summary>Whoever starts the game finds everything as it was.</summary>
public sealed class StartTests : PlayerTest
{
    const string Save = "PlayerInventoryService/Diff";

    [Fact]
    public void A_new_player_gets_fresh_records_and_a_returning_one_the_old_ones()
    {
        Enter();
        Settle();
        Assert.Equal((1001, 2001, $"Player_{GrpcManager.Uid}"), (Data.Info.AvatarId, Data.Info.FrameId, Data.Info.GetNickName()));
        Assert.Single(Saves());

        Data.Info.SetNickName("Ann\u0001");
        Data.Tutorial.CompleteTutorial(eTutorialType.PROFILE);
        Data.Periodic.AddData(7, ePeriodicKey.SHOP_TIME_DEAL, 600, true);
        PDManager.SaveImmediatelyAll();
        Settle();
        string[] texts = [.. Enum.GetValues<eUserData>().Select(Stored)];
        Kill();
        Connect();
        Assert.True(PDManager.Inst.SetPlayerData());
        Assert.Equal(texts, Enum.GetValues<eUserData>().Select(Data.GetSerializedData));
        Assert.Equal("Ann\u0001", Data.Info.GetNickName());
        StartManagers();
        AssertAgreement();
    }

    [Fact]
    public void A_damaged_record_stops_the_start_until_it_is_mended_and_nothing_is_overwritten()
    {
        Enter();
        Settle();
        SetServerText(eUserData.Shop, "{\"_payCount\":\"many\"}");
        Kill();
        Connect();
        var saves = Saves().Count();
        Assert.False(PDManager.Inst.SetPlayerData());
        TakeOut("record Shop");
        PDManager.Inst.Initialize();
        PDManager.SaveImmediatelyAll();
        Settle();
        Assert.Equal(saves, Saves().Count());

        SetServerText(eUserData.Shop, "{\"_payCount\":3}");
        Run(GrpcManager.Instance.PlayerInventoryListAllAsync(true));
        Assert.True(PDManager.Inst.SetPlayerData());
        Assert.Equal(3, Data.Shop.PayCount);
    }

    [Fact]
    public void Many_changes_leave_in_one_call_in_the_order_in_which_they_were_made()
    {
        Enter();
        PDManager.SaveImmediately();
        Settle();
        var before = Saves().Count();
        Data.Tutorial.CompleteTutorial(eTutorialType.FIRST);
        Data.Race.SetSeason(3);
        Data.Race.SetShowGuide();
        Frames(5);
        Settle();
        Assert.Equal(before, Saves().Count()); // a mark alone saves nothing

        PDManager.SaveImmediately();
        PDManager.SaveImmediately();
        Settle();
        Frames(5);
        // The seconds played may have marked the player's info as well.
        Assert.Equal(["~9000010", "~9000012"], Saves().Skip(before).Single().Flow!.Split(' ').Where(change => change != "~9000001"));
        AssertAgreement();
    }

    /// <summary>Play time counts once, however often the records were loaded.</summary>
    [Fact]
    public void Seconds_count_once()
    {
        Enter();
        Assert.True(PDManager.Inst.SetPlayerData());
        Assert.True(PDManager.Inst.SetPlayerData());
        var before = Data.Info.TotalPlaySec;
        for (int i = 0; i < 100; i++) Frame(0.1);
        Assert.InRange(Data.Info.TotalPlaySec - before, 9, 11);
    }

    IEnumerable<Server.CallRecord> Saves() => Backend.Log.Records.Where(record => record.Rpc == Save);
}
