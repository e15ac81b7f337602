using Brasswick.gRPC;
using Google.Protobuf;
using Radu.Velmo.V1;
using Server.Tests;

namespace Client.Tests;

public sealed class DataTests : ClientTest
{
    [Fact]
    public void New_design_data_are_fetched_while_the_game_runs()
    {
        Enter();
        var first = TestServer.Design.Version;
        Assert.Equal(0u, Manager.Spec.GetCachedVersion(SpecType.Game));
        Fetch(first);
        Assert.Equal(TestServer.Design.Tables, Manager.Spec.GetCachedSpec(SpecType.Game, first));
        Assert.Equal("", Manager.Spec.GetCachedSpec(SpecType.Game, first + 1));

        Backend.Switches.Serve(TestServer.Design with { Version = first + 1, Texts = "{\"new\":1}" });
        Fetch(first + 1);
        Assert.Equal("{\"new\":1}", Manager.Spec.GetCachedSpec(SpecType.Language, first + 1));

        void Fetch(uint version)
        {
            for (int second = 0; second < 301; second++) Frame(1);
            Until(() => Manager.Spec.GetCachedVersion(SpecType.Game) == version && Manager.Spec.GetCachedVersion(SpecType.Language) == version);
        }
    }

    [Fact]
    public void Design_data_on_the_device_need_no_server_unless_damaged()
    {
        Enter();
        var version = TestServer.Design.Version;
        Assert.Equal("", Run(Manager.Spec.GetSpecDataAsync(SpecType.Game, 0)));
        Assert.Equal(TestServer.Design.Tables, Run(Manager.Spec.GetSpecDataAsync(SpecType.Game, version)));
        Assert.Equal(TestServer.Design.Tables, Run(Manager.Spec.GetSpecDataAsync(SpecType.Game, version)));
        Assert.Equal(1, Wire.Count("SpecService/GetSpecData"));

        var row = CommonDB.Instance.FindById<DBSpec>(DBSpecType.Game)!;
        row.CryptoData[100] ^= 1;
        CommonDB.Instance.InsertOrReplace(row);
        Assert.Equal("", Manager.Spec.GetCachedSpec(SpecType.Game, version));
        Assert.Equal(TestServer.Design.Tables, Run(Manager.Spec.GetSpecDataAsync(SpecType.Game, version)));
        Assert.Equal(2, Wire.Count("SpecService/GetSpecData"));
        Assert.Equal(TestServer.Design.Tables, Manager.Spec.GetCachedSpec(SpecType.Game, version));

        // It was damaged before it came.
        Wire.Answer = request => request is SpecDataRequest ? new SpecDataResponse { Status = Success, Data = new SpecData { Spec = ByteString.CopyFromUtf8("a mix-up") } } : null;
        Assert.Equal("", Run(Manager.Spec.GetSpecDataAsync(SpecType.Language, version)));
        Wire.Answer = null;
        Assert.Equal(TestServer.Design.Texts, Run(Manager.Spec.GetSpecDataAsync(SpecType.Language, version)));
    }

    [Fact]
    public void Levels_are_kept_by_group_and_version()
    {
        Enter();
        Wire.Answer = request => request switch
        {
            ListLevelIdWithIndexRequest => new ListLevelIdWithIndexResponse { Status = Success, Ids = { "L1", "l1", "L3" } },
            ListLevelSnapshotRequest asked => new ListLevelSnapshotResponse
            {
                Status = Success,
                LevelList = { asked.HavingLevels.Where(level => level.Id != "L3" && level.PatchCount < 2).Select(Snapshot) },
            },
            _ => null,
        };
        for (int round = 0; round < 2; round++)
        {
            var (isError, levels) = Run(Manager.Level.UpdateLevelsFromIdAsync("main", "L1", 3));
            Assert.False(isError);
            Assert.Equal([("L1", 2u), ("l1", 2u)], levels.Select(level => (level.Key, level.Value)));
        }
        Assert.Equal("text of l1", Manager.Level.GetLevelDataFromCache("main", "l1"));
        Assert.Null(Manager.Level.GetLevelDataFromCache("other", "l1"));
        Assert.Equal(2, Manager.Level.GetAllLevelDataVersionFromCache().Count);
        Assert.Equal(3u, LevelUtil.MergeLevelData(Manager.Level.GetAllLevelDataVersionByGroupFromCache("main"), new Dictionary<string, uint> { ["L1"] = 3, ["l1"] = 1 })["L1"]);

        Wire.Calls.Clear();
        Assert.True(Run(Manager.Level.UpdateLevelAsync("main", Enumerable.Range(0, 51).Select(id => ($"{id}", 0u)))).IsError);
        Assert.True(Run(Manager.Level.UpdateLevelAsync("", [])).IsError);
        Assert.Empty(Wire.Calls);

        static LevelSnapshot Snapshot(HavingLevel level) => new() { Id = level.Id, PatchCount = 2, Data = $"{{\"Data\":\"text of {level.Id}\"}}" };
    }

    [Fact]
    public void The_players_own_record_goes_there_and_back()
    {
        Enter();
        Assert.Null(Run(Manager.PlayerUnsafeData.GetAsync<string[]>()));
        Manager.PlayerUnsafeData.SetAndForget(new[] { "가", "b" });
        Until(() => Run(Manager.PlayerUnsafeData.GetAsync<string[]>()) is ["가", "b"]);
        Assert.Throws<ArgumentException>(() => Manager.Player.ListAsync(1, 51).GetAwaiter().GetResult());
        Assert.Single(Run(Manager.Player.ListAsync(1, 50)).ItemList);
    }

    static ResponseStatus Success => new() { Code = GrpcConstants.SuccessCode };
}
