using System.Text.Json.Nodes;
using Brasswick.SpecData.Velmo;

namespace Server.Tests;

/// <summary>The design data: what the game fetches, and by which version a call is reckoned.</summary>
public class DesignDataTests
{
    [Fact]
    public async Task Every_version_served_stays_and_counts_for_the_games_that_run_it()
    {
        await using var server = await TestServer.New(settings => settings with { MinVersion = new(0, 9), CurrentVersion = new(1, 1) });
        var player = await TestPlayer.Returning(server, cleared: 5);
        var (old, next) = (TestServer.Design.Version, TestServer.Design.Version + 1);
        const string Reward = "\"STAGE_CLEAR_GOLD_REWARD\",\"value\":";
        var newer = new DesignDocument(next, TestServer.Design.Tables.Replace(Reward + 50, Reward + 70), "{}");
        await server.Restart(settings => settings with { Design = newer });
        await player.Do(player.Stage.ClearAsync, new MainStageClearRequest { StageId = 1 }, changes => changes.Grant(100001, 50));

        var (lobby, spec) = (new LobbyService.LobbyServiceClient(server.Channel), new SpecService.SpecServiceClient(server.Channel));
        var check = (await player.Ask(lobby.CheckVersionAsync, new CheckVersionRequest())).Data;
        Assert.Equal((next, next, 0u, CheckVersionUpdateStatus.UpdateStatusOptional), (check.SpecVersion, check.LanguageVersion, check.EtcSpecVersion, check.UpdateStatus));
        Assert.Equal(TestServer.Design.Tables, Text(await spec.GetSpecDataAsync(new SpecDataRequest { Version = old })));
        Assert.Equal(TestServer.Design.Texts, Text(await spec.GetLanguageDataAsync(new SpecDataRequest { Version = old })));
        Assert.Contains(Reward + 70, Text(await spec.GetSpecDataAsync(new SpecDataRequest { Version = next })));
        Assert.Equal("{}", Text(await spec.GetEtcSpecDataAsync(new SpecDataRequest())));
        Assert.Equal(2100u, (await spec.GetSpecDataAsync(new SpecDataRequest { Version = next + 1 })).Status!.Code);
        await player.AssertAgreement();

        static string Text(SpecDataResponse answer) => GZipUtil.DecompressToUtf8String(answer.Data.Spec.ToByteArray());
    }

    [Theory]
    [InlineData(eItemMainType.USER_DATA, 200)]
    [InlineData(eItemMainType.INFO, 1306)] // the server's own
    public async Task A_record_that_newer_tables_add_is_stored_like_the_others(eItemMainType kind, uint code)
    {
        const int Added = (int)eItem.USER_DATA_QUEST + 1;
        var tables = JsonNode.Parse(TestServer.Design.Tables)!;
        var items = tables["ServerItem"]!.AsArray();
        var row = items.First(item => (int)item!["ItemId"]! == (int)eItem.USER_DATA_QUEST)!.DeepClone();
        (row["ItemId"], row["Category"]) = (Added, $"{kind}");
        items.Add(row);
        await using var server = await TestServer.New(settings => settings with { Design = TestServer.Design with { Tables = tables.ToJsonString() } });
        var player = await TestPlayer.New(server);
        var save = new PlayerInventoryDiffRequest { Changes = { new PlayerInventorySetRequestChange { ItemId = Added, Metadata = "new" } } };
        Assert.Equal(code, (await player.Do(player.Inventory.DiffAsync, save, changes => changes.SetText(Added, "new"))).Status!.Code);
        await player.AssertAgreement();
    }
}
