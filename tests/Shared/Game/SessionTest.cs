using System.Diagnostics;
using Brasswick.gRPC;
using Engine;
using Grpc.Net.Client;
using KR315.gRPC.Velmo;
using Microsoft.Data.Sqlite;
using Radu.Velmo.V1;
using Server;
using Server.Tests;
using Zanth.Pattern;
using Zanth.Utils;

namespace Game.Tests.Session;

/// <summary>A player with a device of his own, and the real server beside him.</summary>
public abstract class SessionTest : EngineTest, IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("session-test-").FullName;
    readonly TestServer server;

    static SessionTest()
    {
        Assets.Discover(typeof(Content.Effects.Effect).Assembly);
        Assets.Discover(typeof(GameStart).Assembly);
        StartHooks.Run(StartMoment.BeforeEverything);
    }

    /// <param name="developerCalls">Lets a test give itself whatever it needs.</param>
    protected SessionTest(bool developerCalls = true)
    {
        AppPaths.Data = folder;
        Clock.SetUtc(TestServer.Start * 1000L);
        // The server lives on other threads; this one is the game's.
        server = Task.Run(() => TestServer.New(settings => settings with { DeveloperCalls = developerCalls })).GetAwaiter().GetResult();
        Backend.Clock.Source = () => Clock.UtcMilliseconds;
        // Only a test that loses answers should notice how long the game waits for one: a busy machine needs longer than a player would wait.
        GrpcManager.Patience = 60;
        GrpcManager.Address = Task.FromResult($"localhost:{Backend.GrpcPort}");
    }

    private protected GameServer Backend => server.Server;

    protected static GrpcManager Manager => GrpcManager.Instance;

    public void Dispose()
    {
        UserConfig.Inst.모든_이벤트_켜기 = false; // the asset outlives a test
        Manager.Shutdown(GrpcShutdown.Normal);
        Loop.Reset();
        Task.Run(async () => await server.DisposeAsync()).GetAwaiter().GetResult();
        Directory.Delete(folder, true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Starts the session as the first screen does.</summary>
    protected void Enter()
    {
        SingletonBehaviour.IsLock = false;
        Assert.True(Run(Manager.InitializeAsync()));
    }

    /// <summary>Ends the session and begins the next, as the soft restart does.</summary>
    protected void Restart()
    {
        Manager.Shutdown(GrpcShutdown.Normal);
        ManagerController.Inst.ClearAll();
        StaticState.Restart();
        Enter();
    }

    /// <summary>The player signs in on another device and plays there.</summary>
    protected void GoOnElsewhere()
    {
        using var channel = GrpcChannel.ForAddress($"http://localhost:{Backend.GrpcPort}");
        var auth = new AuthService.AuthServiceClient(channel);
        var answer = Run(auth.AuthenticateAsync(new() { AuthPlatformList = { Manager.Auth.KnownAccount } }).ResponseAsync);
        Run(auth.RefreshAsync(new(), new Grpc.Core.Metadata { { "session-id", answer.Data.SessionId } }).ResponseAsync);
    }

    /// <summary>Lets frames pass until the work is done.</summary>
    protected T Run<T>(Task<T> work)
    {
        Until(() => work.IsCompleted);
        return work.GetAwaiter().GetResult();
    }

    /// <summary>The result of work that takes no frame.</summary>
    protected static T AtOnce<T>(Task<T> work)
    {
        Assert.True(work.IsCompleted);
        return work.GetAwaiter().GetResult();
    }

    /// <summary>A busy machine answers in time too, as in a game without a window.</summary>
    protected override void Frame(double seconds = 1 / 60.0)
    {
        while (!Backend.Faults.IsAnswerWithheld && Background.AwaitAnswer()) ;
        base.Frame(seconds);
    }

    protected void Until(Func<bool> condition)
    {
        var limit = Stopwatch.StartNew();
        while (!condition())
        {
            if (limit.Elapsed > TimeSpan.FromSeconds(90)) Assert.Fail(Dump.Take().ToJsonString());
            Frame(0.002);
            Thread.Yield();
        }
    }

    /// <summary>Rows from the server's database. The server ends first, as it shares that with nobody.</summary>
    protected IEnumerable<SqliteDataReader> ReadServer(string query)
    {
        Task.Run(Backend.StopAsync).GetAwaiter().GetResult();
        using var database = new SqliteConnection($"Data Source={server.Settings.DataFolder}/server.db");
        database.Open();
        using var question = database.CreateCommand();
        question.CommandText = query;
        using var rows = question.ExecuteReader();
        while (rows.Read()) yield return rows;
    }

    protected void Settle() => Until(() => Manager.PendingCount == 0);

    protected static uint Amount(eItem item) => InventoryInMemory.Instance.GetState((int)item)?.Count ?? 0;

    /// <summary>Both sides own the same, texts included, and never saw anything differently.</summary>
    protected void AssertAgreement()
    {
        // A new hour or day is noticed within a second, and may save what nobody has touched since yesterday.
        for (int quiet = 0; quiet < 70; quiet = Manager.PendingCount == 0 ? quiet + 1 : 0) Frame();
        var seen = State();
        Run(Manager.PlayerInventoryListAllAsync(true));
        Assert.Equal(State(), seen);

        static IEnumerable<string> State() =>
            [.. InventoryInMemory.Instance.InventoryDatas.Select(row => $"{row.ItemId}: {row.Count} {row.Metadata}").Order()];
    }
}
