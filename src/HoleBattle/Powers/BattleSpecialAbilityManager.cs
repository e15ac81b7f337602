using Engine;
using Zanth.Pattern;

namespace Dunnick.HoleBattle;

/// <summary>What special toys do when they are swallowed, and the abilities that last for a while.</summary>
sealed class BattleSpecialAbilityManager : SingletonBehaviour<BattleSpecialAbilityManager>
{
    const float FuseSeconds = .5f;

    Hole _hole = null!;

    public override bool IsDontDestroy => false;

    /// <summary>How many of each kind were swallowed in this battle.</summary>
    public Dictionary<eSpecialProp, int> DicSpecialPropEatenCount { get; } = [];

    /// <summary>Bombs that did no harm.</summary>
    public int FeverEatBombCount { get; private set; }

    /// <summary>A stopwatch holds the countdown.</summary>
    public bool IsTimeStopped => false;

    public void Init(Hole hole)
    {
        _hole = hole;
        foreach (var kind in Enum.GetValues<eSpecialProp>()) DicSpecialPropEatenCount[kind] = 0;
    }

    public void Clear()
    {
        DicSpecialPropEatenCount.Clear();
        FeverEatBombCount = 0;
    }

    public void StartFever(float duration) { }

    public void OnSpecialPropEaten(PropBehaviour prop)
    {
        if (InGameManager.Battle is not { Flow: eBattleFlow.BATTLE } battle) return;
        DicSpecialPropEatenCount[prop.SpecialType]++;
        switch (prop.SpecialType)
        {
            case eSpecialProp.Special_Bomb when _hole.IsInvincible: FeverEatBombCount++; break;
            case eSpecialProp.Special_Bomb: BlowUp(battle).RunAlone(); break;
            case eSpecialProp.Special_Fever:
                _hole.AddFeverGauge(1);
                SoundManager.PlaySFX("sfx_star_to_hole");
                break;
        }
    }

    async Task BlowUp(BattleControllerBase battle)
    {
        battle.Fail();
        await Wait.Seconds(FuseSeconds, battle.Life);
        FxManager.Spawn(eFx.FX_BombFailed, _hole.Transform.Position, 2);
        SoundManager.PlaySFX("sfx_bomb_explosion");
    }
}
