using Content.Interface;
using Vov;

/// <summary>What one gets, line by line.</summary>
public sealed class ShopViewModule_Reward : ShopViewModuleBase
{
    public required List<RewardInfo> rewardInfos;

    public override void Init(TShopInfo spec, IShopView shopView)
    {
        base.Init(spec, shopView);
        var rewards = ShopManager.Inst.GetReward(spec.shop_id);
        foreach (var line in rewardInfos)
        {
            bool isFilled = line.idx < rewards.Count;
            foreach (var part in line.gos) part.Active = isFilled;
            if (!isFilled) continue;
            var (item, count) = rewards[line.idx];
            foreach (var image in line.imgs) image.Art = ArtCatalogue.Find(ItemLook.Of(item).Icon);
            foreach (var amount in line.amounts) amount.Text = Amount(item, count);
        }
    }

    /// <summary>Unlike rewards that are shown alone, one of a thing says so, too.</summary>
    static string Amount(ServerItem item, uint count) => item switch
    {
        { Type: eItem.GOLD } => $"{count}",
        { MainType: eItemMainType.BUFF_INF or eItemMainType.BUFF_MULT } => ((long)item.arg_a * count).ToLeftTimeStringForItem(),
        _ => $"x{count}",
    };
}
