using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>A numbered stage: won when everything asked for is swallowed, lost when the time is up or a bomb goes off.</summary>
sealed partial class StageBattleController : BattleControllerBase
{
    const float SecondChance = 1.5f, CheerSeconds = 1, WonSeconds = 3, LostSeconds = 1.5f;
    const int LastStageWithoutFail = 2;

    protected override async Task Play()
    {
        InGameUI.Inst.Joystick.Hide();
        Hole.IsInvincible = true;
        await CheckBoostMission();
        SpawnSpecialProp();
        SendAppEventStart(Facade.CurrentBoostList);
        await CheckBoostEffect();
        await CheckWinningStreak();
        InGameUI.Inst.Joystick.Show();
        if (!Hole.IsFever) Hole.IsInvincible = false;
        Facade.IsApplyFirstSessionDynamic = false;
    }

    // ---- swallowed toys -----------------------------------------------------------------------------------------------

    public override void OnPropEaten(PropBehaviour prop)
    {
        base.OnPropEaten(prop);
        if (prop.cost > 0) ShowNumber(prop, $"+{prop.cost}", prop.cost);
        if (prop.gold > 0) CollectGold(prop);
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
        ShowNumber(prop, $"<color=#FFD100>+{prop.gold}</color>", 0);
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
            SoundManager.PlaySFX("sfx_star_move");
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
        SoundManager.PlaySFX("sfx_star_move");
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

    public override void Victory()
    {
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

    public override void Fail()
    {
        base.Fail();
        Lose().RunAlone();
    }

    public override void TimeOut()
    {
        if (Flow == eBattleFlow.END) return;
        base.TimeOut();
        Lose().RunAlone();
    }

    /// <summary>What is falling already may still win the stage.</summary>
    async Task Lose()
    {
        IsFailWait = true;
        await Wait.Seconds(SecondChance, Life);
        IsFailWait = false;
        if (IsVictory) return;
        await ShowBanner(PopupBattleEnd.eType.FAIL, LostSeconds);
        if (Facade.stage <= LastStageWithoutFail) InGameManager.Inst.ReloadBattle();
        else await ShowFailed();
    }
}
