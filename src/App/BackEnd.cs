using System.Text.Json.Nodes;
using Design.Rules;
using Engine;
using KR315.gRPC.Velmo;
using Server;
using Server.State;

namespace App;

/// <summary>The back end that the game talks to: its own, started beside it on this machine, or one that was named.</summary>
sealed class BackEnd : IDisposable
{
    readonly GameServer? own;
    readonly Task<string> address;

    public BackEnd(string? named)
    {
        if (named == null)
        {
            own = new();
            own.Clock.Source = static () => Time.Clock.UtcMilliseconds;
            Store.Merchant = new(Price, Receipt);
            address = Start(own);
            address.RunAlone(); // the game plays on without it, but the log says why
        }
        else address = Task.FromResult(named);
        Network.Server = named?.Split(':')[0] ?? "localhost";
        Dump.Member("backEnd", () => address.IsCompletedSuccessfully ? new JsonObject { ["address"] = address.Result } : null);
        GrpcManager.Address = Background.Expect(address);
    }

    static decimal? Price(string productId) => (decimal?)SpecDataManager.Inst.ServerPriceTemplate.Get(productId)?.Price;

    /// <summary>Signed so that the server can tell a payment from a made-up one.</summary>
    string Receipt(StoreOrder order) => new StoreReceipt(order.Id, order.StoreId, order.Time, order.Token).Sign(own!.ReceiptKey.Span);

    static async Task<string> Start(GameServer server)
    {
        try
        {
            await server.StartAsync(new() { DataFolder = Path.Combine(AppPaths.Data, "server") });
        }
        catch (Exception error)
        {
            Network.IsCutOff = true;
            GrpcManager.IsOutdated = error is NewerDatabaseException;
            throw;
        }
        return $"localhost:{server.GrpcPort}";
    }

    /// <summary>Stops the own one; what players did is already on disk.</summary>
    public void Dispose()
    {
        if (own == null) return;
        address.ContinueWith(_ => own.StopAsync(), TaskScheduler.Default).Unwrap().Wait(TimeSpan.FromSeconds(5));
    }
}
