using static Radu.Velmo.V1.UserInventoryErrorCode;

namespace Server.Services;

/// <summary>Everything belongs to the player and nothing to the user, but games ask for both.</summary>
sealed class UserInventoryCalls : UserInventoryService.UserInventoryServiceBase
{
    public override Task<UserInventoryListResponse> List(UserInventoryListRequest request, ServerCallContext context) =>
        Task.FromResult(new UserInventoryListResponse { Meta = new PaginationMeta { CurrentPage = 1, TotalPage = 1 } });

    public override Task<UserInventoryGetResponse> Get(UserInventoryGetRequest request, ServerCallContext context) =>
        throw Refusal.With(UserInventoryNotFound);

    public override Task<UserInventoryUseResponse> Use(UserInventoryUseRequest request, ServerCallContext context) =>
        throw Refusal.With(UserInventoryNotFound);
}
