using Engine;

namespace Dunnick.HoleBattle;

/// <summary>A numbered stage: won when everything asked for is swallowed, lost when the time is up or a bomb goes off.</summary>
sealed partial class StageBattleController : BattleControllerBase
{
    protected override async Task Play()
    {
        InGameUI.Inst.Joystick.Hide();
        Hole.IsInvincible = true;
        await CheckBoostMission();
        SpawnSpecialProp();
        SendAppEventStart(Facade.CurrentBoostList);
        await CheckBoostEffect();
        await CheckWinningStreak();
        await CheckContentUnlock();
        InGameUI.Inst.Joystick.Show();
        if (!Hole.IsFever) Hole.IsInvincible = false;
        Facade.IsApplyFirstSessionDynamic = false;
    }

    /// <summary>Warns of what is dangerous, at the first stage that has it.</summary>
    async Task CheckContentUnlock()
    {
        if (IsFirstWith(eOption.LOCK_STAGE_BOMB)) await PopupContentIntroduce.Introduce(PopupContentIntroduce.eType.BOMB, Life);
        else if (IsFirstWith(eOption.LOCK_STAGE_TNT)) await PopupContentIntroduce.Introduce(PopupContentIntroduce.eType.TNT, Life);

        static bool IsFirstWith(eOption danger) => Facade.stage == (int)SpecCall.Option(danger);
    }

    // ---- swallowed toys -----------------------------------------------------------------------------------------------

    public override void OnPropEaten(PropBehaviour prop)
    {
        base.OnPropEaten(prop);
        learned.Add(prop.cost, prop);
        if (prop.gold > 0 && !IsVictory) CollectGold(prop);
        Count(prop);
        if (!IsMissionDone && Missions.Count > 0 && Missions.Values.All(mission => mission.IsCompleted))
        {
            IsMissionDone = true;
            WinWhenReady().RunAlone();
        }
        OnPropEatenEvent.Dispatch();
    }

    void CollectGold(PropBehaviour prop)
    {
        earned.Add(prop.gold, prop);
        AddBonusGold(prop.gold);
        InGameUI.Inst.Collect(nameof(eSpecialProp.Special_Coin), BonusGold, Hole);
        SoundManager.PlaySFX("sfx_hole_eat_event");
    }

    void Count(PropBehaviour prop)
    {
        if (Missions.GetValueOrDefault(prop.Prop.propId) is not { IsCompleted: false } mission)
        {
            SoundManager.PlaySFX("sfx_hole_eat");
            return;
        }
        SoundManager.PlaySFX("sfx_hole_eat_mission");
        mission.AddAmount(1);
        InGameUI.Inst.CollectGoal(mission, Hole, card => RewardMission(card).RunAlone());
    }

    /// <summary>A golden mission sends a star into the hole. Then its card makes room.</summary>
    async Task RewardMission(UISlotBattleMission card)
    {
        if (card.Data.IsBoost && Flow == eBattleFlow.BATTLE)
        {
            await FlyingStar.FlyToHole(card.Icon, Hole);
            SoundManager.PlaySFX("sfx_star_to_hole");
            Hole.AddFeverGauge(1);
        }
        InGameUI.Inst.RemoveGoal(card);
    }

    /// <summary>Shows the player which mission pays a star.</summary>
    async Task CheckBoostMission()
    {
        if (InGameUI.Inst.BoostGoal is not { } card) return;
        await Wait.Seconds(.9f, Life);
        await FlyingStar.FlyFromHole(Hole, card.Icon);
        SoundManager.PlaySFX("sfx_star_card_to_ui");
        card.ChangeToGold();
        await Wait.Seconds(.5f, Life);
    }

    // ---- the end ------------------------------------------------------------------------------------------------------

    /// <summary>Whatever the first seconds swallow, the battle begins before it is won. What falls too late wins for those who go on.</summary>
    async Task WinWhenReady()
    {
        await Wait.Until(() => Flow == eBattleFlow.BATTLE || IsFailWait, Life);
        Victory();
    }

    /// <summary>Losing one of the first battles costs nothing: it begins again.</summary>
    protected override Task ShowFailed()
    {
        if (Dunnick.InGame.InGameManager.CostsHeart(Facade.stage)) return base.ShowFailed();
        InGameManager.Inst.ReloadBattle();
        return Task.CompletedTask;
    }
}
