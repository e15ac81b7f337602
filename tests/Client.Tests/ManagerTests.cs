using Brasswick.gRPC;
using Engine;
using Radu.Velmo.V1;

namespace Client.Tests;

public sealed class ManagerTests : ClientTest
{
    [Theory]
    [InlineData("URL은 null이거나 비어 있을 수 없습니다", "url")]
    [InlineData("Port는 0보다 커야 합니다", "port")]
    [InlineData("BundleVersion은 x.x.x 형태의 Semantic Version이어야 합니다", "1.2")]
    [InlineData("$2번째 버전에 숫자가 아닌 값이 있습니다.", "1.a.3")]
    [InlineData("$2번째 숫자에 공백이 있습니다.", "1. 2.3")]
    [InlineData("프로토콜은 gRPC입니다. 도메인에 http:// 혹은 https://를 제거하세요.", "http")]
    [InlineData("game.example is another machine: what players do and own goes there with TLS only.", "plain")]
    public void A_start_that_fails_can_be_tried_again(string message, string fault)
    {
        var manager = new TestManager(Backend.GrpcPort);
        var parameters = manager.Parameters();
        if (fault == "url") parameters.Url = "";
        else if (fault == "port") parameters.Port = 0;
        else if (fault == "http") parameters.Url = "http://127.0.0.1";
        else if (fault == "plain") parameters.Url = "game.example";
        else parameters.BundleVersion = fault;
        Assert.Equal(message, Assert.Throws<ArgumentException>(() => manager.Start(parameters)).Message);
        Assert.True(manager.IsShutdown);

        Enter();
        AssertAgreement();
    }

    [Fact]
    public void Every_sign_in_is_told_one_frame_later_and_not_after_the_end()
    {
        Start();
        var heard = new List<AuthenticateType>();
        Manager.OnAuthenticate += (_, _) => throw new InvalidOperationException("A listener's own trouble.");
        Manager.OnAuthenticate += (type, _) => heard.Add(type);
        SignIn();
        Frame();
        Assert.Equal([AuthenticateType.Real], heard);
        TakeOut("A listener's own trouble.");
        Assert.Equal(nameof(AuthService), Manager.GetServiceName(Manager.Auth.ServiceIdentifier).Split('.')[^1]);
        Assert.Equal(("", ""), (Manager.GetServiceName(1), Manager.GetRpcName(Manager.Auth.ServiceIdentifier, 1)));

        MessageBroker.Default.Publish(new MsgAuthenticateSuccess { AuthenticateData = new AuthenticateData() });
        Manager.Shutdown(GrpcShutdown.Normal);
        Manager.Shutdown(GrpcShutdown.DeleteOfflineData);
        Frames(3);
        Assert.Single(heard);
        Assert.False(Manager.IsServerSyncRequired && !Network.IsReachable);
    }

    [Fact]
    public void Every_call_says_who_and_when_and_nothing_that_is_only_for_the_client()
    {
        Enter();
        Wire.Calls.Clear();
        // A direct call and a queued one on the way together.
        var queued = Earn(eItem.GOLD, 1);
        var direct = Manager.Lobby.CheckVersionDirectWithoutHandlerAsync();
        Run(queued);
        Run(direct);
        Manager.Analyze.LogAndForget("hello", AnalyzeClientLogRequest.Types.LogLevel.Debug);

        var paid = Wire.Calls.Single(call => call.Rpc == "CheatService/EarnCurrency").Headers;
        Assert.Equal(30, paid.GetValue("request-id")!.Length);
        Assert.Contains("\"itemId\":100001", System.Text.Encoding.UTF8.GetString(Convert.FromBase64String(paid.GetValue("new-inventory-info")!)));
        Assert.Null(Wire.Calls.Single(call => call.Rpc == "LobbyService/CheckVersion").Headers.GetValue("request-id"));
        foreach (var (_, headers) in Wire.Calls)
        {
            Assert.Equal(Manager.GrpcChannelController!.Header.SessionId, headers.GetValue("session-id"));
            Assert.Equal(("1", "1.2.3", Device.Id), (headers.GetValue("store"), headers.GetValue("version"), headers.GetValue("device-id")));
            Assert.DoesNotContain(headers, entry => entry.Key is "fire-and-forget" or "use-last-syncmanifest");
            Assert.Equal(headers.Count, headers.DistinctBy(entry => entry.Key).Count());
        }
    }

    [Fact]
    public void An_idle_client_allocates_nothing()
    {
        Enter();
        Settle();
        Frames(300);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Frames(300);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
