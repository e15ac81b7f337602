using System.Diagnostics;
using Grpc.Core;
using Radu.Velmo.V1;

namespace Server.Bench;

/// <summary>Plays stages without ever looking at them: everything a real player's game sends, in a tenth of the time.</summary>
sealed class BusyPlayer(ChannelBase channel, string account, Action<string, double> report)
{
    static readonly string Record = new('x', 3000);

    readonly MainStageService.MainStageServiceClient stage = new(channel);
    readonly Random random = new();
    string session = "";
    long requests;

    public async Task Play(CancellationToken end)
    {
        var auth = new AuthService.AuthServiceClient(channel);
        var guest = new AuthData { Platform = AuthPlatform.Guest, AuthId = account };
        session = (await auth.AuthenticateAsync(new AuthenticateRequest { AuthPlatformList = { guest } })).Data.SessionId;
        var inventory = new PlayerInventoryService.PlayerInventoryServiceClient(channel);
        var flows = new InventoryFlowService.InventoryFlowServiceClient(channel);
        await Call(inventory.ListAsync, new PlayerInventoryListRequest { Pagination = new PaginationInfo { Limit = 50 } });
        while (!end.IsCancellationRequested)
        {
            await Call(stage.StartAsync, new MainStageStartRequest { StageId = 1 });
            await Pause(10);
            if (random.Next(4) == 0) await Call(stage.FailAsync, new MainStageFailRequest { StageId = 1 });
            else await Call(stage.ClearAsync, new MainStageClearRequest { StageId = 1, MilestoneItems = { new MilestoneItem { EventType = 1, Count = 2 } } });
            await Call(inventory.DiffAsync, new PlayerInventoryDiffRequest { Changes = { Save(9000002), Save(9000006) } });
            await Call(flows.ConfirmBulkAsync, new InventoryFlowConfirmBulkRequest { IsAllConfirm = true });
            await Pause(2);
        }

        Task Pause(double seconds) => Task.Delay(TimeSpan.FromSeconds(seconds / 10 * random.NextDouble() * 2), CancellationToken.None);
    }

    static PlayerInventorySetRequestChange Save(uint item) => new() { ItemId = item, Metadata = Record };

    async Task Call<TRequest, TResponse>(Func<TRequest, CallOptions, AsyncUnaryCall<TResponse>> method, TRequest request)
    {
        var headers = new Metadata { { "session-id", session }, { "request-id", $"{++requests:D30}" } };
        var start = Stopwatch.GetTimestamp();
        await method(request, new CallOptions(headers));
        report(typeof(TRequest).Name, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
    }
}
