using Brasswick.gRPC;
using Radu.Velmo.V1;

namespace KR315.gRPC.Velmo;

/// <summary>Items for nothing. The game asks for them once, for what an older save held; the server sets the limit.</summary>
[GrpcService(typeof(CheatService.CheatServiceClient))]
public sealed class GrpcCheatService : GrpcCheatServiceCore
{
    public Task<EarnCurrencyResponse> EarnCurrencyAsync(eItem itemId, uint amount, string at, string atDetail) =>
        Predict(
            new EarnCurrencyRequest { ItemNeeds = { new ItemNeed { ItemId = (uint)itemId, ItemCount = amount } } }, EarnCurrencyAsync,
            changes => changes.Grant(itemId, amount, at, atDetail));
}
