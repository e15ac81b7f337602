using System.Collections.Immutable;
using System.Net;
using System.Net.Http.Json;
using System.Security.Cryptography;
using System.Text;
using Brasswick.SpecData.Velmo;
using Google.Protobuf;

namespace Server.Tests;

/// <summary>Everything around the play: chat, profiles, rankings, stored data, and what goes over plain HTTP.</summary>
public class SocialTests
{
    [Fact]
    public async Task Group_messages_reach_every_member_and_can_be_read_back()
    {
        await using var server = await TestServer.New(settings => settings with { DeveloperCalls = true });
        var (player, other) = (await TestPlayer.New(server), await TestPlayer.New(server));
        var chat = new ChatService.ChatServiceClient(server.Channel);
        var message = new SendGroupMessageRequest { GroupId = "test", Message = "안녕", Metadata = ByteString.CopyFrom(7) };
        Assert.Equal(4701u, (await player.Ask(chat.SendGroupMessageAsync, message)).Status!.Code);

        using var own = await Listen(player);
        using var others = await Listen(other);
        Assert.Equal(200u, (await player.Ask(chat.SendGroupMessageAsync, message)).Status!.Code);
        foreach (var stream in new[] { own, others })
        {
            Assert.True(await stream.ResponseStream.MoveNext(default));
            var heard = stream.ResponseStream.Current;
            Assert.Equal((MessageType.Group, "안녕", player.Session.PlayerId), (heard.MessageType, heard.GroupMessage.Message, heard.GroupMessage.SenderPlayerId));
        }
        await player.Ask(chat.SendGroupMessageAsync, new SendGroupMessageRequest { GroupId = "test", Message = "!" });
        var page = await other.Ask(chat.ListChatMessageAsync, new ListChatMessageRequest { RoomId = "test", Cursor = new CursorInfo { Limit = 1 } });
        Assert.Equal(("!", false), (page.ItemList.Single().Message, page.Meta.IsEnd));
        page = await other.Ask(chat.ListChatMessageAsync, new ListChatMessageRequest { RoomId = "test", Cursor = new CursorInfo { Limit = 1, Cursor = page.Meta.Cursor } });
        Assert.Equal(("안녕", true), (page.ItemList.Single().Message, page.Meta.IsEnd));

        // Membership ends with the stream.
        await others.RequestStream.CompleteAsync();
        Assert.True(await others.ResponseStream.MoveNext(default));
        Assert.False(await others.ResponseStream.MoveNext(default));
        Assert.Equal(4701u, (await other.Ask(chat.SendGroupMessageAsync, message)).Status!.Code);

        async Task<AsyncDuplexStreamingCall<ReceiveMessageRequest, ReceiveMessageResponse>> Listen(TestPlayer who)
        {
            var stream = chat.ReceiveMessage(who.Options(null));
            Assert.True(await stream.ResponseStream.MoveNext(default));
            Assert.Equal("handshake", stream.ResponseStream.Current.GlobalMessage.Id);
            Assert.Equal(200u, (await who.Ask(chat.JoinGroupChatAsync, new JoinGroupChatRequest { GroupId = "test" })).Status!.Code);
            return stream;
        }
    }

    [Fact]
    public async Task Rankings_and_stored_data_come_back_as_they_were()
    {
        await using var server = await TestServer.New();
        var players = new[] { await TestPlayer.New(server), await TestPlayer.New(server), await TestPlayer.New(server) };
        var ranking = new PlayerRankingService.PlayerRankingServiceClient(server.Channel);
        foreach (var (player, score) in players.Zip([5f, 9f, 9f]))
        {
            await player.Ask(ranking.SetPlayerAsync, new PlayerRankingSetPlayerRequest { PlayerRankId = "stages", Score = score });
            server.Now++;
        }
        var first = await players[0].Ask(ranking.ListPlayerAsync, new PlayerRankingListPlayerRequest { PlayerRankId = "stages", Cursor = new CursorInfo { Limit = 2 } });
        var rest = await players[0].Ask(ranking.ListPlayerAsync, new PlayerRankingListPlayerRequest { PlayerRankId = "stages", Cursor = new CursorInfo { Cursor = first.Meta.Cursor } });
        Assert.Equal([(players[1].Session.PlayerId, 1u), (players[2].Session.PlayerId, 1u), (players[0].Session.PlayerId, 3u)],
            first.ItemList.Concat(rest.ItemList).Select(row => (row.PlayerId, row.Rank)));
        Assert.Equal((false, true), (first.Meta.IsEnd, rest.Meta.IsEnd));
        Assert.Equal(3u, (await players[0].Ask(ranking.GetPlayerAsync, new PlayerRankingGetPlayerRequest { PlayerRankId = "stages" })).Data.Rank);
        Assert.Equal(2002u, (await players[0].Ask(ranking.SetPlayerAsync, new PlayerRankingSetPlayerRequest { PlayerRankId = "stages", PlayerId = players[1].Session.PlayerId })).Status!.Code);

        var data = new PlayerDataService.PlayerDataServiceClient(server.Channel);
        var bytes = ByteString.CopyFrom(0, 255);
        await players[0].Ask(data.SetAsync, new PlayerDataSetRequest { PlayerDatas = { ["b"] = bytes, ["a"] = ByteString.Empty } });
        Assert.Equal(["a", "b"], (await players[0].Ask(data.ListAsync, new PlayerDataListRequest())).Data.ItemList.Select(item => item.Category));
        Assert.Equal(["b", "a"], (await players[0].Ask(data.ListAsync, new PlayerDataListRequest { Categories = { "b", "x", "a", "b" } })).Data.ItemList.Select(item => item.Category));
        Assert.Equal(bytes, (await players[0].Ask(data.GetAsync, new PlayerDataGetRequest { Category = "b" })).Data.Item.Data);
        Assert.Equal(1600u, (await players[1].Ask(data.GetAsync, new PlayerDataGetRequest { Category = "b" })).Status!.Code);

        var blob = new PlayerUnsafeDataService.PlayerUnsafeDataServiceClient(server.Channel);
        await players[0].Ask(blob.SetAsync, new PlayerUnsafeDataSetRequest { Data = bytes });
        Assert.Equal(bytes, (await players[0].Ask(blob.GetAsync, new PlayerUnsafeDataGetRequest())).Data.Data);
        Assert.Equal(ByteString.Empty, (await players[1].Ask(blob.GetAsync, new PlayerUnsafeDataGetRequest())).Data.Data);
    }

    [Fact]
    public async Task A_reported_difference_stands_beside_the_servers_own_result()
    {
        await using var server = await TestServer.New();
        var player = await TestPlayer.Returning(server, cleared: 1);
        var clear = await player.Await(player.Stage.ClearAsync, new MainStageClearRequest { StageId = 1 });
        const string Expected = """
            {"Status":{"Code":200},"InventoryFlow":{"Rewards":[{"Id":"a","ItemId":100001,"ChangeCount":60,"AfterCount":70}],"Consumes":[],
            "Changes":[{"Id":"b","ItemId":9000001,"Metadata":"a diary"}]}}
            """;
        var report = new AnalyzeClientSendRequest
        {
            TraceId = clear.Status.TraceId,
            LocalResponse = Convert.ToBase64String(GZipUtil.CompressFromUtf8String(Expected)),
        };
        await player.Ask(new AnalyzeService.AnalyzeServiceClient(server.Channel).SendAsync, report);
        Assert.Equal("Differs from MainStageService/Clear with 200 +100001:50=1100: +100001:60=70 ~9000001", server.Server.Log.Records[^1].Notes);
    }

    [Fact]
    public async Task Pictures_reports_and_groups_come_and_go_over_http()
    {
        await using var server = await TestServer.New(settings => settings with
        {
            CollectorSalt = "salt",
            AppToken = "token",
            ControlToken = "control",
            Experiment = new Experiment(3, ["A", "B"], "STAGE_START"),
        });
        var player = await TestPlayer.New(server);
        using var http = new HttpClient { BaseAddress = new Uri($"http://127.0.0.1:{server.Server.HttpPort}") };

        var profile = new CustomUserProfileService.CustomUserProfileServiceClient(server.Channel);
        Assert.Equal(20080901u, (await player.Ask(profile.UploadAsync, new CustomUserProfileUploadRequest { ImageUrl = "http://a.b/c.png" })).Status!.Code);
        await player.Ask(profile.UploadAsync, new CustomUserProfileUploadRequest { ImageUrl = "https://a.b/c.png" });
        var own = (await player.Ask(profile.GetAsync, new CustomUserProfileGetRequest())).Profile;
        // A frame is no avatar.
        Assert.Equal(400u, (await player.Ask(profile.SetAsync, new CustomUserProfileSetRequest { ProfileIndex = 2001, FrameIndex = 2001 })).Status!.Code);
        Assert.Equal((1001u, 2001u, true), (own.ProfileIndex, own.FrameIndex, own.HasSourceId));
        Assert.Equal([0x89, 0x50, 0x4E, 0x47], (await http.GetByteArrayAsync($"/velmo/{own.SourceId}"))[..4]);
        Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync("/velmo/..%2Fserver.db")).StatusCode);

        const string Record = """{"a": 1.0, "b" :"é"}""";
        var hash = Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes("salt" + Record)));
        Assert.Equal(HttpStatusCode.OK, await Post("/stream.php", $"[{Envelope(Record)}]"));
        Assert.Equal(HttpStatusCode.BadRequest, await Post("/stream.php", Envelope("{}")));
        Assert.Equal([Record], server.Server.EventRecords);

        Assert.Equal(HttpStatusCode.Unauthorized, await Post("/api/abtest/segment", "{}"));
        http.DefaultRequestHeaders.Add("api-key", "token");
        Assert.Equal("""{"data":{"status":"watch_event","watch_events":["STAGE_START"]}}""", await Segment(""));
        var joined = await Segment("STAGE_START");
        Assert.StartsWith("""{"data":{"status":"assigned","callback_done":0,"abtest_id":3,"abtest_group":""", joined);
        Assert.Equal(HttpStatusCode.OK, await Post("/api/abtest/segment/callback", """{"uid":7,"abtest_id":3}"""));
        Assert.Equal(joined.Replace("done\":0", "done\":1"), await Segment(""));

        Assert.Equal(HttpStatusCode.Unauthorized, await Post("/control", "{}"));
        http.DefaultRequestHeaders.Add("control-token", "control");
        Assert.Equal(HttpStatusCode.OK, await Post("/control", """{"clock":60,"faults":[{"rpc":"AuthService/Refresh","effect":"Refuse","value":77}]}"""));
        var refreshed = await player.Ask(player.Auth.RefreshAsync, new RefreshRequest());
        Assert.Equal((77u, server.Now + 60), (refreshed.Status!.Code, refreshed.Status.Timestamp));

        string Envelope(string data) => $"{{\"hash\":\"{hash}\",\"data\":{data}}}";
        async Task<HttpStatusCode> Post(string path, string text) => (await http.PostAsync(path, new StringContent(text))).StatusCode;
        async Task<string> Segment(string watched) =>
            await (await http.PostAsJsonAsync("/api/abtest/segment", new { uid = 7, platform = "android", version = "1", watched_event = watched })).Content.ReadAsStringAsync();
    }

    [Fact]
    public async Task What_fails_behind_http_is_noted_like_a_call()
    {
        await using var server = await TestServer.New(settings => settings with { Experiment = new Experiment(3, default(ImmutableArray<string>)) });
        using var http = new HttpClient();
        var answer = await http.PostAsJsonAsync($"http://127.0.0.1:{server.Server.HttpPort}/api/abtest/segment", new { uid = 7 });
        Assert.Equal(HttpStatusCode.InternalServerError, answer.StatusCode);
        Assert.Contains("segment", server.Server.Log.Records[^1].Notes);
    }
}
