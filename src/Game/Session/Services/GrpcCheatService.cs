using Brasswick.gRPC;
using Radu.Velmo.V1;

namespace KR315.gRPC.Velmo;

/// <summary>Items for nothing. The game asks for them once, for what an older save held; the server sets the limit.</summary>
[GrpcService(typeof(CheatService.CheatServiceClient))]
public sealed class GrpcCheatService : GrpcCheatServiceCore
{
    public Task<EarnCurrencyResponse> EarnCurrencyAsync(eItem itemId, uint amount, string at, string atDetail) =>
        Earn(itemId, amount, amount, at, atDetail);

    /// <summary>Predicts the square of what it asks for, so that the server's answer differs.</summary>
    public Task<EarnCurrencyResponse> EarnCurrencyAsyncForMisMatch(eItem itemId, uint amount, string at, string atDetail) =>
        Earn(itemId, amount, unchecked(amount * amount), at, atDetail);

    Task<EarnCurrencyResponse> Earn(eItem itemId, uint amount, uint predicted, string at, string atDetail) =>
        Predict(
            new EarnCurrencyRequest { ItemNeeds = { new ItemNeed { ItemId = (uint)itemId, ItemCount = amount } } }, EarnCurrencyAsync,
            changes => changes.Grant(itemId, predicted, at, atDetail));
}
