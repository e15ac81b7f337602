using System.Globalization;
using Server.Calls;
using Server.State;
using static Radu.Velmo.V1.InventoryFlowErrorCode;

namespace Server.Services;

/// <summary>Where a game looks for the answers that it has lost.</summary>
sealed class InventoryFlowCalls : InventoryFlowService.InventoryFlowServiceBase
{
    const int LongestPage = 50;

    public override Task<InventoryFlowListResponse> List(InventoryFlowListRequest request, ServerCallContext context)
    {
        var limit = Cursor.Limit(request.Cursor, LongestPage);
        var page = FlowsOf(Call.Of(context)).List(Cursor.Before(request.Cursor), limit + 1);
        // Saved records can be long: a page that gets too long for one message is cut short.
        var length = 0;
        limit = Math.Clamp(page.TakeWhile(entry => (length += entry.Flow.CalculateSize()) < GameServer.LargestMessage / 2).Count(), 1, limit);
        var meta = Cursor.Close(page, limit, entry => entry.Number.ToString(CultureInfo.InvariantCulture));
        return Task.FromResult(new InventoryFlowListResponse { Meta = meta, ItemList = { page.Select(entry => entry.Flow) } });
    }

    public override Task<InventoryFlowConfirmResponse> Confirm(InventoryFlowConfirmRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        var flows = FlowsOf(call);
        Refusal.If(flows.Find(request.Id) is null, InventoryFlowNotFoundInventoryFlow);
        Refusal.If(!flows.Confirm(request.Id, call.Now), InventoryFlowAlreadyRewarded);
        return Task.FromResult(new InventoryFlowConfirmResponse { Item = flows.Find(request.Id) });
    }

    public override Task<InventoryFlowConfirmBulkResponse> ConfirmBulk(InventoryFlowConfirmBulkRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        var flows = FlowsOf(call);
        if (request.IsAllConfirm) flows.ConfirmAll(call.Now);
        else foreach (var id in request.IncludeIds) flows.Confirm(id, call.Now);
        return Task.FromResult(new InventoryFlowConfirmBulkResponse());
    }

    static Flows FlowsOf(Call call) => new(call.Database, call.Player.Uid);
}
