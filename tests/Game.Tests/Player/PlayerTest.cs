using System.Diagnostics;
using Brasswick.gRPC;
using Engine;
using KR315.gRPC.Velmo;
using Server;
using Server.Tests;
using Vov;
using Zanth.Pattern;

namespace Game.Tests.Player;

/// <summary>A player whose game starts as it does for everybody, with the real back end beside it.</summary>
public abstract class PlayerTest : EngineTest, IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("player-test-").FullName;
    readonly TestServer _server;
    int _starts;

    protected PlayerTest()
    {
        AppPaths.Data = _folder;
        Clock.SetUtc(TestServer.Start * 1000L);
        // The server lives on other threads; this one is the game's.
        _server = Task.Run(() => TestServer.New()).GetAwaiter().GetResult();
        Backend.Clock.Source = () => Clock.UtcMilliseconds;
    }

    private protected GameServer Backend => _server.Server;

    private protected static PlayerData Data => PDManager.Data;

    protected uint Now => (uint)(Clock.UtcMilliseconds / 1000);

    public void Dispose()
    {
        GrpcManager.Instance.Shutdown(GrpcShutdown.Normal);
        Loop.Reset();
        Task.Run(async () => await _server.DisposeAsync()).GetAwaiter().GetResult();
        Directory.Delete(_folder, true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Everything up to the player's records.</summary>
    protected void Connect()
    {
        GrpcManager.Server = Task.FromResult($"localhost:{Backend.GrpcPort}");
        Assert.True(Run(GrpcManager.Instance.InitializeAsync()));
    }

    /// <summary>A whole start, as far as the player's goods go.</summary>
    protected void Enter()
    {
        Connect();
        Assert.True(PDManager.Inst.SetPlayerData());
        Run(Data.Stage.SyncServerStage());
        StartManagers();
    }

    protected static void StartManagers()
    {
        Assert.True(PDManager.Inst.Initialize());
        Assert.True(ItemSystem.Inst.Initialize());
        Assert.True(TimeContentManager.Inst.Initialize());
    }

    /// <summary>What a killed program leaves: the disk as it is at this moment. Nothing is closed, nothing is saved.</summary>
    protected void Kill()
    {
        var copy = Path.Combine(_folder, $"start-{++_starts}");
        Directory.CreateDirectory(copy);
        foreach (var file in Directory.GetFiles(AppPaths.Data)) File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
        GrpcManager.Instance.Shutdown(GrpcShutdown.Normal);
        var now = Clock.UtcMilliseconds;
        Loop.Reset();
        Clock.SetUtc(now);
        AppPaths.Data = copy;
    }

    /// <summary>Lets frames pass until the work is done.</summary>
    protected void Run(Task work)
    {
        Until(() => work.IsCompleted);
        work.GetAwaiter().GetResult();
    }

    protected T Run<T>(Task<T> work)
    {
        Run((Task)work);
        return work.Result;
    }

    protected void Until(Func<bool> condition)
    {
        var limit = Stopwatch.StartNew();
        while (!condition())
        {
            Assert.True(limit.Elapsed < TimeSpan.FromSeconds(30), $"{GrpcManager.Instance.PendingCount} calls wait: {string.Join('\n', Errors)}");
            Frame(0.002);
            Thread.Yield();
        }
    }

    /// <summary>Until the server has heard of everything.</summary>
    protected void Settle()
    {
        Frame();
        Frame();
        Until(() => GrpcManager.Instance.PendingCount == 0);
    }

    /// <summary>The inventory as the server has it, compared with what the player sees.</summary>
    protected void AssertAgreement()
    {
        Settle();
        var seen = State();
        Assert.False(Run(GrpcManager.Instance.PlayerInventory.ListAllAsync(null, true)).IsError);
        Assert.Equal(State(), seen);
        Assert.Equal(0, GrpcManager.Instance.MismatchCount);

        static IEnumerable<string> State() =>
            [.. InventoryInMemory.Instance.InventoryDatas.Select(row => $"{row.ItemId}: {row.Count} {row.Metadata}").Order()];
    }

    protected static string Stored(eUserData type) => PlayerData.GetInventoryData(type)!.Metadata;

    /// <summary>Changes what the server has, behind the game's back.</summary>
    protected void SetServerItem(eItem item, uint? count, string? metadata) =>
        Task.Run(() => Backend.Switches.SetItem(GrpcManager.Uid, (int)item, count, metadata)).GetAwaiter().GetResult();

    protected void SetServerText(eUserData type, string text) => SetServerItem((eItem)PlayerData.GetInventoryData(type)!.ItemId, null, text);
}
