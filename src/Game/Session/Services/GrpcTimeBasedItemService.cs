using Brasswick.gRPC;
using Radu.Velmo.V1;

namespace KR315.gRPC.Velmo;

/// <summary>Items that come back with time.</summary>
[GrpcService(typeof(TimeBasedItemService.TimeBasedItemServiceClient))]
public sealed class GrpcTimeBasedItemService : GrpcTimeBasedItemServiceCore
{
    /// <summary>Gives the player what has come back. The server reckons for itself how much that is.</summary>
    public Task<TimeBasedItemSyncResponse> SyncAsync(IReadOnlyList<uint>? itemIds, IReadOnlyList<uint> itemCounts, string at, string atDetail) =>
        Predict(new TimeBasedItemSyncRequest(), SyncAsync, changes =>
        {
            for (int i = 0; i < itemIds?.Count; i++) changes.Grant((eItem)itemIds[i], itemCounts[i], at, atDetail);
        });
}
