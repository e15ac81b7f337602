using Brasswick.gRPC;
using Engine;
using Grpc.Core;
using LiteDB;
using Radu.Velmo.V1;
using Server;

namespace Client.Tests;

/// <summary>Calls from an earlier run.</summary>
public sealed class ReplayTests : ClientTest
{
    const string EarnCurrency = "CheatService/EarnCurrency";

    /// <summary>Leaves calls behind that were never sent.</summary>
    string[] PlayOffline(params uint[] counts)
    {
        Enter();
        Network.IsCutOff = true;
        foreach (var count in counts) _ = Earn(eItem.GOLD, count);
        Frame();
        Thread.Sleep(50);
        return [.. Manager.OfflineStorageSystem.GetItemIds()];
    }

    [Fact]
    public void A_damaged_call_is_set_aside_and_the_others_go_on()
    {
        var ids = PlayOffline(1, 2, 4);
        var damaged = Manager.OfflineStorageSystem.GetItemById(ids[1])!;
        damaged.RequestMessageData[0] ^= 1;
        Manager.OfflineStorageSystem.InsertOrReplace(damaged);
        Kill();
        Wire.Calls.Clear();
        Enter();
        Settle();
        Until(() => Wire.Count("PlayerInventoryService/List") > 1 && Manager.PendingCount == 0);
        Assert.Equal([ids[0], ids[2]], from call in Wire.Calls where call.Rpc == EarnCurrency select call.Headers.GetValue("request-id"));
        TakeOut("The stored call is damaged.");
        Assert.Equal(0, Manager.OfflineStorageSystem.GetCount());
        Assert.NotNull(((InternalLiteDB)Manager.OfflineStorageSystem)
            .ExecuteDbOperationLiteDB(db => db.GetCollection("g_storage_aside").FindById(ids[1])));
    }

    [Fact]
    public void A_refused_call_does_not_hold_up_those_behind_it()
    {
        PlayOffline(1, 2, 4);
        Kill();
        var gold = 0u;
        Backend.Faults.Add(EarnCurrency, FaultEffect.Refuse, value: 20080001);
        Enter();
        Settle();
        gold = Amount(eItem.GOLD);
        Run(Earn(eItem.GOLD, 10));
        Assert.Equal(gold + 10, Amount(eItem.GOLD));
        Assert.Equal(1, Wire.Count("AnalyzeService/Send"));
        AssertAgreement();
    }

    /// <summary>What stands between game and server answers in its own way: a hotel's sign-in page, a full disk, a broken certificate.</summary>
    [Theory]
    [InlineData(StatusCode.Cancelled)]
    [InlineData(StatusCode.Unknown)]
    [InlineData(StatusCode.ResourceExhausted)]
    [InlineData(StatusCode.Internal)]
    public void No_transport_status_costs_a_call(StatusCode status)
    {
        PlayOffline(1, 2, 4);
        var gold = Amount(eItem.GOLD);
        Kill();
        Backend.Faults.Add(EarnCurrency, FaultEffect.Status, times: 2, value: (int)status);
        Enter();
        Run(Earn(eItem.GOLD, 8));
        Backend.Faults.Add(EarnCurrency, FaultEffect.Status, times: 2, value: (int)status);
        Run(Earn(eItem.GOLD, 16));
        Settle();
        Assert.Equal((gold + 24, 0), (Amount(eItem.GOLD), Manager.Restarts));
        AssertAgreement();
    }

    [Fact]
    public void The_game_begins_before_stored_calls_have_arrived()
    {
        PlayOffline(1, 2, 4);
        var gold = Amount(eItem.GOLD);
        Kill();
        StopReplay();
        Enter();
        Assert.Equal((gold, 3), (Amount(eItem.GOLD), Manager.OfflineStorageSystem.GetCount()));
        Backend.Faults.Clear();
        Settle();
        Until(() => !Manager.IsServerSyncRequired);
        Assert.Equal(gold, Amount(eItem.GOLD));
        AssertAgreement();

        void StopReplay() => Backend.Faults.Add(EarnCurrency, FaultEffect.Status, times: int.MaxValue, value: (int)StatusCode.Unavailable);
    }

    [Fact]
    public void Stored_calls_wait_for_the_user_who_made_them()
    {
        PlayOffline(1, 2);
        var gold = Amount(eItem.GOLD);
        Network.IsCutOff = false;
        Manager.Auth.ForceLogout();
        Assert.Equal(GrpcAuthService.SmartLoginResult.OnlyAuthenticateSuccess, Run(Manager.Auth.SmartLoginAsync(AuthPlatform.Guest, "a guest of the house")));
        Run(Manager.PlayerInventory.ListAllAsync([], true));
        Assert.Equal((gold - 3, 0), (Amount(eItem.GOLD), Manager.OfflineStorageSystem.GetCount()));
        Manager.Auth.ForceLogout();
        SignIn();
        Run(Manager.PlayerInventory.ListAllAsync([], true));
        Assert.Equal(gold, Amount(eItem.GOLD));
        AssertAgreement();
    }

    [Fact]
    public void Only_the_first_call_goes_without_a_prediction()
    {
        Enter();
        Backend.Faults.Add(EarnCurrency, FaultEffect.DropAnswer);
        var gold = Amount(eItem.GOLD);
        _ = EarnAwaited(eItem.GOLD, 100);
        _ = EarnAwaited(eItem.GOLD, 1000);
        _ = Earn(eItem.GOLD, 1);
        Until(() => Backend.Log.Records.Any(call => call.Fault != null));
        Kill();
        Enter();
        Settle();
        // The first had arrived and is paid; the second was never sent, and nobody counts on it.
        Assert.Equal(gold + 101, Amount(eItem.GOLD));
        AssertAgreement();
    }

    /// <summary>Taken for another device, this one would forget what was played on it.</summary>
    [Theory]
    [InlineData("device.json")]
    [InlineData("device.copy.json")]
    public void A_device_with_a_damaged_file_is_still_itself(string file)
    {
        PlayOffline(1, 2);
        var gold = Amount(eItem.GOLD);
        Kill();
        File.WriteAllText(Path.Combine(AppPaths.Data, file), "{\"Id\":\"12");
        Enter();
        Assert.Equal((gold, 0), (Amount(eItem.GOLD), Manager.Restarts));
        TakeOut("JsonException");
        AssertAgreement();
    }

    /// <summary>The store opened anew has calls that were answered long ago, and lacks the latest.</summary>
    [Fact]
    public void What_a_full_disk_forgets_changes_no_amount()
    {
        PlayOffline(1, 2);
        var gold = Amount(eItem.GOLD);
        var kept = Path.Combine(AppPaths.Data, "kept");
        Disk.Copy(AppPaths.Data, kept);
        Network.IsCutOff = false;
        Settle();

        var reading = Manager.PlayerInventory.ListAllAsync([], true);
        var latest = Earn(eItem.GOLD, 4);
        Assert.False(((InternalLiteDB)Manager.OfflineStorageSystem).ExecuteDbOperationLiteDB<bool>(_ => throw new IOException()));
        TakeOut("IOException");
        var store = InternalLiteDB.GetDBFullPath("storage");
        foreach (var file in (string[])[store, store + "-log"])
        {
            File.Delete(file);
            if (Path.Combine(kept, Path.GetFileName(file)) is var old && File.Exists(old)) File.Copy(old, file);
        }
        Assert.Equal(1, Manager.OfflineStorageSystem.GetCount());
        Run(reading);
        Assert.Equal(gold + 4, Amount(eItem.GOLD));
        Run(latest);
        AssertAgreement();
    }

    [Fact]
    public void A_sign_in_in_the_middle_answers_those_who_wait()
    {
        Enter(patience: 600); // frames fly by while a slow machine signs in
        StopServer();
        var calls = new[] { EarnAwaited(eItem.GOLD, 1), Earn(eItem.GOLD, 2), EarnAwaited(eItem.GOLD, 3), Earn(eItem.GOLD, 4) };
        Frames(5);
        Manager.Questions.Answer = 1;
        StartServer();
        var ended = Backend.Switches.EndSessions();
        Until(() => ended.IsCompleted);
        foreach (var call in calls) Assert.False(Run(call).IsError);
        AssertAgreement();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_next_account_gets_nothing_of_the_last(bool isLogout)
    {
        PlayOffline(1, 2);
        var waiting = Earn(eItem.GOLD, 4);
        if (isLogout) Manager.Auth.ForceLogout();
        else MessageBroker.Default.Publish(new MsgAuthenticateSuccess { AuthenticateData = new AuthenticateData { IsDeviceIdChanged = true } });
        Assert.Equal(0, Manager.OfflineStorageSystem.GetCount());
        Assert.True(InventoryDB.Instance.IsEmpty<DBInventory>());
        Assert.Empty(InventoryInMemory.Instance.InventoryDatas);
        Assert.Equal(51u, Run(waiting).Status.Code);
        Assert.Equal(isLogout ? 0 : 1, Manager.Restarts); // what the game shows is no longer the player's latest
    }

    [Fact]
    public void The_store_reads_what_it_wrote()
    {
        var ids = PlayOffline(7);
        var row = Manager.OfflineStorageSystem.GetItemById(ids[0])!;
        var request = (EarnCurrencyRequest)row.Deserialize(new KR315.gRPC.Velmo.GrpcMessageParser(), GrpcOfflineStorageItem.MessageType.Request)!;
        Assert.Equal(7u, request.ItemNeeds.Single().ItemCount);
        Assert.Equal(row, new GrpcOfflineStorageItem(row.RequestId, row.ServiceIdentifier, row.RpcIdentifier, request,
            (EarnCurrencyResponse)row.Deserialize(new KR315.gRPC.Velmo.GrpcMessageParser(), GrpcOfflineStorageItem.MessageType.Response)!));
        Assert.True(row.IsValidate());
        var document = ((InternalLiteDB)Manager.OfflineStorageSystem)
            .ExecuteDbOperationLiteDB(db => db.GetCollection("g_storage").FindAll().Single())!;
        Assert.Equal(["_id", "am", "cs", "lcs", "lqi", "lrd", "ri", "rqd", "rqi", "si", "u"], document.Keys.Order());
    }
}
