public sealed partial class SlotSeasonPassChest
{
    public void UpdateView()
    {
        var record = PDManager.Data.SeasonPass;
        goBgAfter.Active = record.Level >= EventSeasonPassManager.Inst.MaxLevel;
        goBgLock.Active = !goBgAfter.Active;
        goEnable.Active = record.IsPremium;
        goDisable.Active = !record.IsPremium;
        foreach (var padlock in goLocks) padlock.Active = !record.IsPremium;
        sliderPoint.SetValue(record.GetChestGold(), SpecCall.Option(eOption.SEASONPASS_CHEST_GOLD_MAX));
        string state = record.IsPremium ? "Unlock" : "Lock";
        txtDisable.Text = $"PopupSeasonPass_Chest_Desc_{state}_1".Localize();
        txtEnable.Text = $"PopupSeasonPass_Chest_Desc_{state}_2".Localize();
    }
}
