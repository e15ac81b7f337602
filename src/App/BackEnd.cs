using System.Diagnostics.CodeAnalysis;
using System.Net;
using System.Text.Json.Nodes;
using Brasswick.gRPC;
using Design.Rules;
using Engine;
using Grpc.Core;
using KR315.gRPC.Velmo;
using Radu.Velmo.V1;
using Server;
using Server.State;

namespace App;

/// <summary>The back end that the game talks to: its own, started beside it on this machine, or one that was named.</summary>
sealed class BackEnd : IDisposable
{
    readonly GameServer? own;
    Task start = Task.CompletedTask;
    Task<string> address;

    /// <param name="receiptKey">That of the named one. Without it the store has nobody to deliver what it sells, and stays closed.</param>
    public BackEnd(string? named, byte[]? receiptKey)
    {
        if (named == null)
        {
            own = new();
            own.Clock.Source = static () => Time.Clock.UtcMilliseconds;
            Start(own);
            UniversalSceneHandler.Restarting.Add(() =>
            {
                if (!address.IsFaulted) return;
                Network.IsCutOff = OwnServer.HasFailed = OwnServer.IsOutdated = false; // what has kept it from starting may be over
                Start(own);
            });
        }
        else GrpcManager.Address = address = Task.FromResult(named);
        if (own != null || receiptKey != null) Store.Merchant = new(Price, order => Receipt(order, own?.ReceiptKey ?? receiptKey));
        Network.Server = named?.Split(':')[0] ?? "localhost";
        Dump.Member("backEnd", () => address.IsCompletedSuccessfully ? new JsonObject { ["address"] = address.Result } : null);
    }

    [MemberNotNull(nameof(address))]
    void Start(GameServer server)
    {
        start = server.StartAsync(new() { DataFolder = Path.Combine(AppPaths.Data, "server") });
        address = Run(server, start);
        address.RunAlone(); // the game plays on without it, but the log says why
        GrpcManager.Address = Background.Expect(address);
    }

    static decimal? Price(string productId) => (decimal?)SpecDataManager.Inst.ServerPriceTemplate.Get(productId)?.Price;

    /// <summary>Signed so that the server can tell a payment from a made-up one.</summary>
    static string Receipt(StoreOrder order, ReadOnlyMemory<byte> key) =>
        new StoreReceipt(order.Id, order.StoreId, order.Time, order.Token).Sign(key.Span);

    static async Task<string> Run(GameServer server, Task start)
    {
        try
        {
            await start;
            string address = $"{IPAddress.Loopback}:{server.GrpcPort}"; // by name, Windows would look for it under IPv6 first, for seconds
            await WarmUp(address);
            FacebookPictureManager.Store = $"http://{IPAddress.Loopback}:{server.HttpPort}";
            return address;
        }
        catch (Exception error)
        {
            Network.IsCutOff = true;
            (OwnServer.HasFailed, OwnServer.IsOutdated) = (true, error is NewerDatabaseException);
            throw;
        }
    }

    /// <summary>
    /// The first call finds everything unprepared. On a slow or busy machine it takes longer than the game waits for an answer, and the player would
    /// read that there is no network.
    /// </summary>
    static async Task WarmUp(string address)
    {
        using var channel = GrpcChannelController.Open(address, isPlain: true);
        try { await new LobbyService.LobbyServiceClient(channel).CheckVersionAsync(new()); }
        catch (RpcException) { } // nobody has asked
    }

    /// <summary>Stops the own one; what players did is already on disk.</summary>
    public void Dispose()
    {
        if (own == null) return;
        // The address is told on the main thread, which waits here.
        start.ContinueWith(_ => own.StopAsync(), TaskScheduler.Default).Unwrap().Wait(TimeSpan.FromSeconds(5));
    }
}
