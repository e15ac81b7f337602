using Brasswick.gRPC;
using Engine;
using Game.Tests.Session;
using KR315.gRPC.Velmo;
using Vov;

namespace Game.Tests.Player;

/// <summary>A player whose game starts as it does for everybody, as far as the player's goods go.</summary>
public abstract class PlayerTest() : SessionTest(developerCalls: false)
{
    int starts;

    private protected static PlayerData Data => PDManager.Data;

    /// <summary>The game's clock, which follows the server's.</summary>
    protected static long GameTime => Zanth.Module.TimeSystem.Inst.CurrentUnixTimestamp;

    protected new void Enter()
    {
        base.Enter();
        Assert.True(PDManager.Inst.SetPlayerData());
        Await(Data.Stage.SyncServerStage());
        StartManagers();
    }

    /// <summary>Everything up to the player's records.</summary>
    protected void Connect() => base.Enter();

    protected static void StartManagers()
    {
        Assert.True(PDManager.Inst.Initialize());
        Assert.True(ItemSystem.Inst.Initialize());
        Assert.True(TimeContentManager.Inst.Initialize());
    }

    /// <summary>A store whose receipts the server believes.</summary>
    protected void OpenStore()
    {
        Store.Merchant = new(
            id => (decimal?)Facade.Spec.ServerPriceTemplate.Get(id)?.Price,
            order => new StoreReceipt(order.Id, order.StoreId, order.Time, order.Token).Sign(Backend.ReceiptKey.Span));
        Await(IAPManager.Inst.InitializeAsync());
    }

    /// <summary>What a killed program leaves: the disk as it is at this moment. Nothing is closed, nothing is saved.</summary>
    protected void Kill() => KillWhen(() => true);

    /// <summary>The same in the middle of the first frame in which something holds.</summary>
    protected void KillWhen(Func<bool> moment)
    {
        var copy = Path.Combine(AppPaths.Data, $"start-{++starts}");
        if (moment()) Disk.Copy(AppPaths.Data, copy);
        else Await(Watch());
        Manager.Shutdown(GrpcShutdown.Normal);
        var (now, address) = (Clock.UtcMilliseconds, GrpcManager.Address);
        Loop.Reset();
        Clock.SetUtc(now);
        (AppPaths.Data, GrpcManager.Address, Application.IsDevelopment) = (copy, address, true);

        async Task Watch()
        {
            await Wait.Until(moment);
            Disk.Copy(AppPaths.Data, copy);
        }
    }

    protected void Await(Task work)
    {
        Until(() => work.IsCompleted);
        work.GetAwaiter().GetResult();
    }

    /// <summary>Until the server has heard of everything, the records that were just asked for included.</summary>
    protected new void Settle()
    {
        Frames(2);
        base.Settle();
    }

    /// <summary>Moves the time on, once no answer is on its way any more: a late one would bring the old time back.</summary>
    protected void LetPass(double seconds)
    {
        long due = Clock.UtcMilliseconds + (long)(seconds * 1000);
        Settle(); // frames pass while the server answers: many on a busy machine
        Run(Manager.PlayerInventoryListAllAsync(true));
        Clock.Advance(Math.Max(due - Clock.UtcMilliseconds, 0) / 1000.0);
    }

    /// <summary>Changes what the server has, behind the game's back.</summary>
    protected void SetServerItem(eItem item, uint? count, string? metadata) =>
        Task.Run(() => Backend.Switches.SetItem(GrpcManager.Uid, (int)item, count, metadata)).GetAwaiter().GetResult();

    protected void SetServerText(eUserData type, string text) => SetServerItem((eItem)PlayerData.GetInventoryData(type)!.ItemId, null, text);

    protected static string Stored(eUserData type) => PlayerData.GetInventoryData(type)!.Metadata;
}
