using System.Globalization;
using Server.Calls;
using static Radu.Velmo.V1.PlayerInventoryErrorCode;

namespace Server.Services;

/// <summary>Lets an older save bring its goods along, once and within limits; everything else is for developers.</summary>
sealed class CheatCalls(GameServerSettings settings) : CheatService.CheatServiceBase
{
    public override Task<EarnCurrencyResponse> EarnCurrency(EarnCurrencyRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        if (!settings.DeveloperCalls) CheckImport(call, request);
        Refusal.If(request.ItemNeeds.Any(need => need.ItemId > int.MaxValue || call.Tables.ServerItem[(int)need.ItemId] is null), PlayerInventoryFailedChangeItem);
        foreach (var need in request.ItemNeeds) call.Changes.Grant((int)need.ItemId, need.ItemCount);
        return Task.FromResult(new EarnCurrencyResponse());
    }

    public override Task<SetMetadataResponse> SetMetadata(SetMetadataRequest request, ServerCallContext context)
    {
        Refusal.If(!settings.DeveloperCalls, PlayerInventoryFailedChangeItem);
        foreach (var item in request.ItemMetadatas) Call.Of(context).Changes.SetText((int)item.ItemId, item.Metadata);
        return Task.FromResult(new SetMetadataResponse());
    }

    void CheckImport(Call call, EarnCurrencyRequest request)
    {
        var player = call.Player;
        Refusal.If(request.ItemNeeds.Count != 1 || player.HasSaved || player.StartedAt != 0, PlayerInventoryFailedChangeItem);
        var item = request.ItemNeeds[0];
        var most = ImportLimits.Of((int)item.ItemId) == 0 ? 0 : item.ItemId == (int)eItem.GOLD ? settings.ImportGoldMax : settings.ImportBoosterMax;
        var name = item.ItemId.ToString(CultureInfo.InvariantCulture);
        Refusal.If(most == 0 || item.ItemCount > most || player.Imported.Split(' ').Contains(name), PlayerInventoryFailedChangeItem);
        call.Player = player with { Imported = $"{player.Imported}{name} " };
    }
}
