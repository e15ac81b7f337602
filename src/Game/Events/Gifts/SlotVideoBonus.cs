public sealed partial class SlotVideoBonus
{
    int _index;

    public TVideoBonusAD Spec { get; private set; } = null!;

    public void SetData(int index)
    {
        (_index, Spec) = (index, Facade.Spec.TVideoBonusAD.All[index]);
        UpdateView();
    }

    void UpdateView()
    {
        var rewards = DataUtility.GetRewardBundle(Spec);
        var first = Facade.Spec.ServerShopReward.Get(Spec.shop_id)!;
        foreach (var cell in cellItems) cell.SetData(new RewardData((eItem)first.ItemId, first.ItemCount), BoxContent.Opener(rewards, cell.Rect));
        int taken = PDManager.Data.VideoBonus.RewardStatc;
        (goBefore.Active, goOn.Active, goClaimd.Active) = (taken < _index, taken == _index, taken > _index);
    }
}
