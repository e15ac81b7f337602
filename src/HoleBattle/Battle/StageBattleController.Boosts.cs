using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

// What the player brings along: boosters chosen in the lobby, and the streak of wins.
sealed partial class StageBattleController
{
    const float ItemSeconds = 1, EffectSeconds = 2;

    async Task CheckBoostEffect()
    {
        bool hasTime = Facade.CurrentBoostList.Contains(eItem.BOOST_TIMEUP), hasSize = Facade.CurrentBoostList.Contains(eItem.BOOST_SIZEUP);
        Facade.CurrentBoostList.Clear();
        if (!hasTime && !hasSize) return;
        if (hasTime) AddTime().RunAlone();
        if (hasSize) Grow().RunAlone();
        await Wait.Seconds(ItemSeconds, Life);
    }

    async Task AddTime()
    {
        Present(eFx.FX_Booster_ExtraTime);
        await Wait.Seconds(ItemSeconds, Life);
        ShowOnHole(eFx.FX_Booster_TimeUp_Hole);
        int seconds = (int)SpecCall.Option(eOption.BOOST_TIMEUP_TIME_ADD);
        ChangeLeftTime(Timer.LeftTime + seconds);
        DamageTextManager.CreateDamageText(
            eDamageTextType.LEVEL_UP, $"Time +{seconds}", Hole.Transform.Position + Vector3.UnitZ * (1.2f * Hole.Radius), isNotOverride: true);
        InGameUI.Inst.ShowAddedTime(seconds, Hole);
    }

    async Task Grow()
    {
        Present(eFx.FX_Booster_LevelUp);
        await Wait.Seconds(ItemSeconds, Life);
        ShowOnHole(eFx.FX_Booster_LevelUp_Hole);
        double levels = SpecCall.Option(eOption.BOOST_SIZEUP_LEVEL_ADD);
        Hole.AddExp(Facade.Spec.THoleLevel.All.Where(row => row.level <= levels + 1).Sum(row => row.exp));
    }

    static void Present(eFx effect)
    {
        if (CameraManager.MainCam is { } camera && FxManager.Spawn(effect, camera.Transform.Position, EffectSeconds) is { } shown)
            shown.SetParent(camera.Transform, keepWorldPose: false);
    }

    void ShowOnHole(eFx effect)
    {
        if (FxManager.Spawn(effect, Hole.Transform.Position, EffectSeconds) is not { } shown) return;
        shown.SetParent(Hole.Transform);
        shown.LocalScale = new(2 * Hole.Radius);
    }
}
