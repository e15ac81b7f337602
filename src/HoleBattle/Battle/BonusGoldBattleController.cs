using Engine;

namespace Dunnick.HoleBattle;

/// <summary>As much gold as the time allows. Nobody loses it.</summary>
sealed class BonusGoldBattleController : BattleControllerBase
{
    const float CheerSeconds = 1, WonSeconds = 3;

    public override int Stars => 3;

    protected override Task Play()
    {
        SpawnSpecialProp();
        SendAppEventStart([]);
        SetFlow(eBattleFlow.BATTLE);
        Facade.IsApplyFirstSessionDynamic = false;
        return Task.CompletedTask;
    }

    public override void OnPropEaten(PropBehaviour prop)
    {
        base.OnPropEaten(prop);
        if (prop.gold > 0) ShowNumber(prop, $"<color=#FFD100>+{prop.gold}</color>", prop.gold);
        AddBonusGold(prop.gold);
        SoundManager.PlaySFX("sfx_hole_eat");
        InGameUI.Inst.CollectGold(BonusGold, Hole, OnPropEatenEvent.Dispatch);
    }

    public override void TimeOut() => Victory();

    public override void Victory()
    {
        if (IsVictory) return;
        base.Victory();
        IsVictory = true;
        Win().RunAlone();
    }

    async Task Win()
    {
        var report = BattleData.ClearStage();
        await Wait.Seconds(CheerSeconds, Life);
        await ShowBanner(PopupBattleEnd.eType.CLEAR, WonSeconds);
        await report;
        await ShowCleared();
    }
}
