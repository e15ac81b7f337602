namespace Dunnick.HoleBattle;

/// <summary>As much gold as the time allows. Only a bomb can spoil it.</summary>
sealed class BonusGoldBattleController : BattleControllerBase, IBattle
{
    public override int Stars => 3;

    bool IBattle.TakesBoosters => false;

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
        if (IsVictory) return;
        earned.Add(prop.gold, prop);
        AddBonusGold(prop.gold);
        SoundManager.PlaySFX("sfx_hole_eat");
        InGameUI.Inst.CollectGold(BonusGold, Hole, OnPropEatenEvent.Dispatch);
    }

    public override void TimeOut() => Victory();
}
