using Brasswick.gRPC;
using Google.Protobuf;

namespace Server.Tests;

/// <summary>A call counts once, whatever happens to its answer, and whoever made it can still get that answer.</summary>
public class ExactlyOnceTests
{
    [Theory]
    [InlineData("clear", 50)]
    [InlineData("competition", 0)]
    [InlineData("payment", 1000)]
    public async Task A_call_without_an_answer_counts_once(string kind, uint gold)
    {
        await using var server = await TestServer.New();
        var player = await TestPlayer.Returning(server, cleared: 25);
        foreach (var (fault, isRestarted) in new[] { (FaultEffect.DropAnswer, false), (FaultEffect.DropRequest, false), (FaultEffect.DropAnswer, true) })
        {
            await player.Read();
            var before = player[eItem.GOLD];
            var id = TestPlayer.NewRequest();
            server.Server.Faults.Add("*", fault);
            using var patience = new CancellationTokenSource();
            var lost = Call(player, kind, id, patience.Token);
            // A request that is dropped leaves no trace before its caller gives up.
            if (fault == FaultEffect.DropRequest) await Task.Delay(1500);
            else while (!lost.IsCompleted && server.Server.Log.Records.All(call => call.RequestId != id)) await Task.Delay(10);
            patience.Cancel();
            Assert.Equal(StatusCode.Cancelled, (await Assert.ThrowsAsync<RpcException>(() => lost)).StatusCode);
            if (isRestarted) await server.Restart();

            // The lost answer can be found, also after a confirmation that came too early.
            for (int round = 0; round < 2; round++)
            {
                var flow = (await player.Ask(player.Flows.ListAsync, new InventoryFlowListRequest { Cursor = new CursorInfo { Cursor = "", Limit = 10 } }))
                    .ItemList.SingleOrDefault(flow => flow.RequestId == id);
                Assert.Equal(fault == FaultEffect.DropAnswer, flow is not null);
                if (flow is not null) Assert.Equal((200u, 0u), (Status(kind, flow.Response).Code, Status(kind, flow.Response).Timestamp));
                await player.Ask(player.Flows.ConfirmBulkAsync, new InventoryFlowConfirmBulkRequest { IsAllConfirm = true });
            }

            var first = await Call(player, kind, id);
            server.Now += 30;
            var second = await Call(player, kind, id);
            Assert.Equal((200u, server.Now), (second.Status!.Code, second.Status.Timestamp));
            Assert.Equal(first.InventoryFlow, second.InventoryFlow);
            await player.Read();
            Assert.Equal(before + gold, player[eItem.GOLD]);
        }
    }

    static async Task<IGrpcMessageResponse> Call(TestPlayer player, string kind, string id, CancellationToken patience = default)
    {
        var options = player.Options(id).WithCancellationToken(patience);
        return kind switch
        {
            "clear" => await player.Stage.ClearAsync(new MainStageClearRequest { StageId = 25 }, options),
            "competition" => await player.Competition.StartAsync(new CompetitionStartRequest(), options),
            _ => await player.Shop.PurchaseWithIapAsync(player.Payment("SHOP_COIN_1", order: id), options),
        };
    }

    static ResponseStatus Status(string kind, ByteString response) => kind switch
    {
        "clear" => MainStageClearResponse.Parser.ParseFrom(response).Status,
        "competition" => CompetitionStartResponse.Parser.ParseFrom(response).Status,
        _ => ShopPurchaseWithIapResponse.Parser.ParseFrom(response).Status,
    };
}
