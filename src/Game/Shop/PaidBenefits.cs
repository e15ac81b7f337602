using Brasswick.gRPC;
using Design.Rules;
using Radu.Velmo.V1;
using Zanth.Module;

/// <summary>
/// What stays switched on after it was paid for. The game may end between the delivery and its own note of it; the inventory knows better then.
/// </summary>
static class PaidBenefits
{
    public static void Restore()
    {
        if (!PDManager.Data.Info.IsAdRemoved && InventoryInMemory.Instance.GetState((int)eItem.BENEFIT_AD_REMOVE) is { Count: > 0 })
            SwitchOn(eItem.BENEFIT_AD_REMOVE);
        if (!PDManager.Data.SeasonPass.IsPremium && IsPassOfThisSeason()) SwitchOn(eItem.BENEFIT_SEASONPASS);
    }

    static bool IsPassOfThisSeason() =>
        Seasons.Open(Facade.Spec.Tables, eGameEventType.SEASON_PASS, (uint)TimeSystem.Inst.CurrentUnixTimestamp) is { } season
        && SeasonPassRules.IsBought(InventoryUtils.GetMetaData<HeartRecord>(eItem.HEART), season);

    static void SwitchOn(eItem benefit)
    {
        ItemSystem.CatchInventoryFlowResponse(new() { Rewards = { new InventoryReward { ItemId = (uint)benefit, ChangeCount = 1 } } });
        PDManager.SaveImmediately();
    }
}
