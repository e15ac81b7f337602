using Radu.Velmo.V1;

namespace Brasswick.gRPC;

/// <summary>What belongs to the account, whichever player it plays.</summary>
[GrpcService(typeof(UserInventoryService.UserInventoryServiceClient))]
public sealed class GrpcUserInventoryService : GrpcUserInventoryServiceCore
{
    public Task<UserInventoryListResponse> ListAllAsync() => InventoryPages.ReadAllAsync(
        page => ListAsync(new UserInventoryListRequest { Pagination = page }), response => response.Meta, response => response.ItemList,
        row => InventoryLedger.AddRead(row.Id, row.ItemId, row.Count, row.Metadata));

    public async Task<UserInventoryListResponse> ListAsync(uint page, uint limit, IEnumerable<uint> itemIds)
    {
        GrpcConstants.CheckPageLimit(limit);
        return await ListAsync(new UserInventoryListRequest { Pagination = new PaginationInfo { Page = page, Limit = limit }, ItemIds = { itemIds } });
    }
}
