using System.Diagnostics;
using System.Runtime.CompilerServices;
using Brasswick.gRPC;
using Engine;
using Radu.Velmo.V1;
using Server;
using Server.Tests;

namespace Client.Tests;

/// <summary>A player with a device of his own, and the game's server beside him.</summary>
public abstract class ClientTest : EngineTest, IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("client-test-").FullName;
    readonly TestServer server;
    int starts;

    protected ClientTest()
    {
        AppPaths.Data = folder;
        Clock.SetUtc(TestServer.Start * 1000L);
        // The server lives on other threads; this one is the game's.
        server = Task.Run(() => TestServer.New(settings => settings with { DeveloperCalls = true })).GetAwaiter().GetResult();
        Backend.Clock.Source = () => Clock.UtcMilliseconds;
    }

    private protected GameServer Backend => server.Server;

    private protected TestManager Manager { get; private set; } = null!;

    /// <summary>What leaves the client.</summary>
    private protected Wire Wire { get; } = new();

    /// <summary>Results that client and server saw differently, over all starts.</summary>
    private protected int Mismatches { get; private set; }

    public void Dispose()
    {
        End();
        Loop.Reset();
        Task.Run(async () => await server.DisposeAsync()).GetAwaiter().GetResult();
        Directory.Delete(folder, true);
        GC.SuppressFinalize(this);
    }

    private protected void StopServer() => Backend.StopAsync().GetAwaiter().GetResult();

    private protected void StartServer() => Backend.StartAsync(server.Settings).GetAwaiter().GetResult();

    /// <summary>Starts the client as the game does, without signing in. With a network, the game wants to hear from the server first.</summary>
    private protected void Start(double patience = 30)
    {
        if (!SpecDataManager.Inst.IsLoaded) SpecDataManager.Inst.Load(TestServer.Design.Tables);
        Manager = new TestManager(Backend.GrpcPort) { Patience = patience, Wire = Wire };
        Manager.Initialize();
        if (Network.IsReachable) Manager.RequireSync(true);
    }

    /// <summary>Starts, signs in and loads the inventory.</summary>
    private protected void Enter(double patience = 30)
    {
        Start(patience);
        while (SignIn() == GrpcAuthService.SmartLoginResult.AuthenticateFail) Frame();
        while (Run(Manager.PlayerInventory.ListAllAsync([], false)).IsError) Frame();
    }

    private protected GrpcAuthService.SmartLoginResult SignIn() =>
        Run(Manager.Auth.CanAutoLogin ? Manager.Auth.SmartLoginAsync() : Manager.Auth.SmartLoginAsync(AuthPlatform.Guest, folder));

    /// <summary>What a killed program leaves: the disk as it is at this moment. Nothing is closed, nothing is saved.</summary>
    private protected void Kill()
    {
        var copy = Path.Combine(folder, $"start-{++starts}");
        Disk.Copy(AppPaths.Data, copy);
        End();
        var now = Clock.UtcMilliseconds;
        Loop.Reset();
        Clock.SetUtc(now);
        AppPaths.Data = copy;
    }

    void End()
    {
        Mismatches += Manager?.MismatchCount ?? 0;
        Manager?.Shutdown(GrpcShutdown.Normal);
    }

    /// <summary>Lets frames pass until the work is done.</summary>
    private protected T Run<T>(Task<T> work)
    {
        Until(() => work.IsCompleted);
        return work.GetAwaiter().GetResult();
    }

    private protected void Until(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string awaited = "")
    {
        var limit = Stopwatch.StartNew();
        while (!condition())
        {
            if (limit.Elapsed > TimeSpan.FromSeconds(90)) Assert.Fail($"""
                Waited in vain: {awaited}
                {Manager.PendingCount} calls wait, session "{Manager.GrpcChannelController!.Header.SessionId}"
                Refused: {string.Join(", ", Backend.Log.Records.Where(call => call.Code != 200).Select(call => $"{call.Rpc} {call.Code} {call.Notes}"))}
                Errors: {string.Join(", ", Errors.ToArray().Take(5).Select(error => error.Message))}
                """);
            while (!Backend.Faults.IsAnswerWithheld && Background.AwaitAnswer()) ; // a busy machine answers in time too
            Frame(0.002);
            Thread.Yield();
        }
    }

    /// <summary>Until every call is answered.</summary>
    private protected void Settle() => Until(() => Manager.PendingCount == 0);

    private protected uint Amount(eItem item) => Manager.PlayerInventory.Get((uint)item, false)!.Count;

    /// <summary>Works a result out as the game does, shows it, sends the call and waits for the server's word.</summary>
    private protected static Task<TResponse> Do<TRequest, TResponse>(
        Func<TRequest, IGrpcMessageResponse?, Task<TResponse>> call, TRequest request, Action<InventoryChanges> predict)
        where TRequest : IGrpcMessageRequest
        where TResponse : IGrpcMessageResponse, new() => GrpcServiceBase.Begin(request, call, predict).Answer;

    private protected Task<EarnCurrencyResponse> Earn(eItem item, uint count) =>
        Do(Manager.Cheat.EarnCurrencyAsync, Request(item, count), changes => changes.Grant((int)item, count));

    /// <summary>Gets something, and waits for the server to say so.</summary>
    private protected Task<EarnCurrencyResponse> EarnAwaited(eItem item, uint count) => Manager.Cheat.EarnCurrencyAsync(Request(item, count));

    /// <summary>Goes on after a lost stage, for gold.</summary>
    private protected Task<MainStageExtraTryResponse> Continue() =>
        Do(Manager.MainStage.ExtraTryAsync, new MainStageExtraTryRequest(), GrpcMainStageService.Pay);

    private protected Task<PlayerInventoryDiffResponse> Save(string text) =>
        Manager.PlayerInventory.DiffAsync([((uint)eItem.USER_DATA_INFO, text)]);

    /// <summary>Both sides own the same, texts included, and never saw anything differently.</summary>
    private protected void AssertAgreement()
    {
        Settle();
        var seen = State();
        Assert.False(Run(Manager.PlayerInventory.ListAllAsync([], true)).IsError);
        Assert.Equal(State(), seen);
        Assert.Equal(0, Mismatches + Manager.MismatchCount);

        static IEnumerable<string> State() =>
            [.. InventoryInMemory.Instance.InventoryDatas.Select(row => $"{row.ItemId}: {row.Count} {row.Metadata}").Order()];
    }

    static EarnCurrencyRequest Request(eItem item, uint count) => new() { ItemNeeds = { new ItemNeed { ItemId = (uint)item, ItemCount = count } } };
}
