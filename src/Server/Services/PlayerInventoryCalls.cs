using System.Text;
using Server.Calls;
using static Radu.Velmo.V1.PlayerInventoryErrorCode;

namespace Server.Services;

/// <summary>Lists what a player owns, and stores the player's records.</summary>
sealed class PlayerInventoryCalls : PlayerInventoryService.PlayerInventoryServiceBase
{
    const int LongestPage = 50;
    const int LongestRecord = 256 * 1024;

    public override Task<PlayerInventoryListResponse> List(PlayerInventoryListRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        // The design data or the clock may have changed since the sign-in.
        call.Owned.Refresh(call.Tables, call.Ids, call.Now);
        var limit = request.Pagination?.Limit is > 0 and <= LongestPage and var asked ? (int)asked : LongestPage;
        var page = Math.Min(request.Pagination?.Page ?? 0, int.MaxValue / LongestPage - 1);
        var rows = call.Owned.List(skip: (int)page * limit, take: limit);
        var all = call.Owned.RowCount;
        return Task.FromResult(new PlayerInventoryListResponse
        {
            // Pages are asked for from 0 and answered from 1.
            Meta = new PaginationMeta
            {
                CurrentPage = page + 1,
                TotalPage = (uint)Math.Max(1, (all + limit - 1) / limit),
                TotalCount = (uint)all,
                CurrentCount = (uint)rows.Count,
            },
            ItemList = { rows },
        });
    }

    public override Task<PlayerInventoryGetResponse> Get(PlayerInventoryGetRequest request, ServerCallContext context) =>
        throw Refusal.With(PlayerInventoryNotFound);

    public override Task<PlayerInventoryUseResponse> Use(PlayerInventoryUseRequest request, ServerCallContext context) =>
        throw Refusal.With(PlayerInventoryNotEnoughItem);

    public override Task<PlayerInventoryDiffResponse> Diff(PlayerInventoryDiffRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        Refusal.If(request.Rewards.Count > 0 || request.Consumes.Count > 0, PlayerInventoryFailedChangeItem);
        foreach (var change in request.Changes)
        {
            Refusal.If(call.Tables.ServerItem[(int)change.ItemId]?.MainType != eItemMainType.USER_DATA, PlayerInventoryFailedChangeItem);
            Refusal.If(Encoding.UTF8.GetByteCount(change.Metadata) > LongestRecord, PlayerInventoryFailedChangeItem);
            call.Changes.SetText((int)change.ItemId, change.Metadata);
        }
        call.Player = call.Player with { HasSaved = true };
        return Task.FromResult(new PlayerInventoryDiffResponse());
    }
}
