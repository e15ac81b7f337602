namespace Dunnick.HoleBattle;

/// <summary>As much gold as the time allows. Nobody loses it.</summary>
sealed class BonusGoldBattleController : BattleControllerBase
{
    public override async Task Init()
    {
        await base.Init();
        IsInitialized = true;
        SetFlow(eBattleFlow.BATTLE);
    }

    public override void OnPropEaten(PropBehaviour prop)
    {
        base.OnPropEaten(prop);
        AddBonusGold(prop.gold);
        SoundManager.PlaySFX("sfx_hole_eat");
        OnPropEatenEvent.Dispatch();
    }

    public override void TimeOut() => Victory();

    public override void Victory()
    {
        base.Victory();
        IsVictory = true;
    }
}
