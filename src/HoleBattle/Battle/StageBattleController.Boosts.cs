using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

// What the player brings along: boosters chosen in the lobby, and the streak of wins.
sealed partial class StageBattleController
{
    const float ItemSeconds = 1, EffectSeconds = 2;

    async Task CheckBoostEffect()
    {
        bool hasTime = Facade.CurrentBoostList.Contains(eItem.BOOST_TIMEUP);
        bool hasSize = Facade.CurrentBoostList.Contains(eItem.BOOST_SIZEUP) || Facade.IsAdBoost;
        Facade.CurrentBoostList.Clear();
        Facade.IsAdBoost = false;
        if (!hasTime && !hasSize) return;
        if (hasTime) AddTime().RunAlone();
        if (hasSize) Grow().RunAlone();
        await Wait.Seconds(ItemSeconds, Life);
    }

    /// <summary>The battle begins at once, or with the first toy of the gift.</summary>
    async Task CheckWinningStreak()
    {
        int streak = (int)ItemSystem.GetAmount(eItem.WINNING_STREAK);
        if (streak > 0)
        {
            await Wait.Seconds(.3f, Life);
            var gift = Object.Add<BattleWinningStreak>();
            gift.OnSpawn.Add(() => SetFlow(eBattleFlow.BATTLE));
            await gift.Play(streak);
        }
        SetFlow(eBattleFlow.BATTLE);
    }

    async Task AddTime()
    {
        await Helper.Sandglass.SwingInto(Hole);
        ShowOnHole(eFx.FX_Booster_TimeUp_Hole);
        int seconds = (int)SpecCall.Option(eOption.BOOST_TIMEUP_TIME_ADD);
        ChangeLeftTime(Timer.LeftTime + seconds);
        DamageTextManager.CreateDamageText(
            eDamageTextType.LEVEL_UP, $"Time +{seconds}", Hole.Transform.Position + Vector3.UnitZ * (1.2f * Hole.Radius), isNotOverride: true);
        InGameUI.Inst.ShowAddedTime(seconds, Hole);
    }

    async Task Grow()
    {
        await Helper.Rocket.SwingInto(Hole, fromLeft: true);
        ShowOnHole(eFx.FX_Booster_LevelUp_Hole);
        double levels = SpecCall.Option(eOption.BOOST_SIZEUP_LEVEL_ADD);
        Hole.AddExp(Facade.Spec.THoleLevel.All.Where(row => row.level <= levels + 1).Sum(row => row.exp));
    }

    void ShowOnHole(eFx effect)
    {
        if (FxManager.Spawn(effect, Hole.Transform.Position, EffectSeconds) is not { } shown) return;
        shown.SetParent(Hole.Transform);
        shown.LocalScale = new(2 * Hole.Radius);
    }
}
