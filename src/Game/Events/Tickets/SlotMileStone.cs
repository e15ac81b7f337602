using Content.Interface;
using Content.Scenery;

public sealed partial class SlotMileStone
{
    public void SetData(int level)
    {
        var record = PDManager.Data.MileStone;
        imgBlock.Art = ArtCatalogue.Find(Tower.Block(level));
        foreach (var text in txtLevels) text.Text = $"{level}";
        goLast.Active = level == record.MaxLevel;
        (goShade.Active, goNext.Active) = (level > record.Level + 1, level == record.Level + 1);
        var data = record.Items.Find(item => item.Spec?.Order == level);
        (goRewarded.Active, goLock.Active) = (data is { IsRewarded: true }, data is not ({ IsRewarded: true } or { CanReward: true }));
        if (data?.Spec is { } reward) cellItem.SetData(new RewardData((eItem)reward.ItemId, reward.ItemCount));
    }
}
