using System.Net;
using Engine;
using KR315.gRPC.Velmo;

namespace App.Tests;

/// <summary>The game's own back end, as the game starts and finds it.</summary>
public sealed class BackEndTests : EngineTest
{
    [Fact]
    public void Nobodys_proxy_stands_before_it()
    {
        var proxy = HttpClient.DefaultProxy;
        HttpClient.DefaultProxy = new WebProxy("socks5://localhost:9"); // nobody is there
        try
        {
            using var backEnd = Start();
            Assert.Equal(404, Finish(Web.Get($"{FacebookPictureManager.Store}/velmo/nobody")).Status);
        }
        finally { HttpClient.DefaultProxy = proxy; }
    }

    [Fact]
    public void The_player_reads_what_keeps_it_from_starting()
    {
        AppPaths.Data = Path.Combine(AppPaths.Data, "other");
        File.WriteAllText(Path.Combine(AppPaths.Data, "server"), "no folder");
        using (Start()) Assert.Equal("Toast_FilesClosed", OwnServer.Fault);
        TakeOut("server");
    }

    [Fact]
    public void It_ends_with_the_game_also_while_it_starts()
    {
        new BackEnd(named: null, receiptKey: null).Dispose();
        var open = Path.Combine(AppPaths.Data, "server", "server.db-wal"); // is there as long as somebody uses the database
        Assert.True(SpinWait.SpinUntil(() => !File.Exists(open), TimeSpan.FromSeconds(20)));
    }

    [Fact]
    public void It_waits_for_that_of_a_game_that_is_still_ending()
    {
        var last = Start();
        var next = new BackEnd(named: null, receiptKey: null);
        var end = Task.Delay(3000).ContinueWith(_ => last.Dispose());
        PassUntil(GrpcManager.Address);
        Assert.True(end.IsCompleted);
        Assert.Null(OwnServer.Fault);
        next.Dispose();
    }

    BackEnd Start()
    {
        var backEnd = new BackEnd(named: null, receiptKey: null);
        PassUntil(GrpcManager.Address);
        return backEnd;
    }

    T Finish<T>(Task<T> work)
    {
        PassUntil(work);
        return work.GetAwaiter().GetResult();
    }

    void PassUntil(Task work) => Assert.True(SpinWait.SpinUntil(() =>
    {
        Frame();
        return work.IsCompleted;
    }, TimeSpan.FromSeconds(60)));
}
