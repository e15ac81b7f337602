using Engine;

public sealed partial class PopupZazuzOzudIntro
{
    static EventRaceManager Race => EventRaceManager.Inst;

    public override void Show()
    {
        base.Show();
        Race.ForgetNews();
        UpdateView(PDManager.Data.Race.ClearedStage + 1);
    }

    /// <summary>Shows the podium with the next race to win.</summary>
    internal void UpdateView(int tier)
    {
        txtDesc.Text = "PopupRaceIntro_Desc".Localize(ZazuzOzud.ZazuzOzudConstants.GetTierMaxLevelCount(tier));
        goStage1On.Active = tier < 2;
        goStage1Off.Active = tier > 1;
        goStage2On.Active = tier == 2;
        goStage2Off.Active = tier != 2;
        goStage2Check.Active = tier > 1;
        goStage3Check.Active = tier > 2;
        goStage3On.Active = tier > 2;
        goStage3Off.Active = tier < 3;
    }

    void OnClickStart() => Join().RunAlone();

    async Task Join()
    {
        if (await Race.Join()) Hide();
    }

    void OnClickStage1() => TellPrize(1);
    void OnClickStage2() => TellPrize(2);
    void OnClickStage3() => TellPrize(3);

    void TellPrize(int tier) => EventRaceManager.TellPrize(tier, rtStageRoots[tier - 1]);
}
