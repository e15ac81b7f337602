using System.Numerics;
using Content.Effects;
using Engine;
using Zanth.Pattern;
using Zanth.Utils;

namespace Dunnick.HoleBattle;

/// <summary>What special toys do when they are swallowed, and the abilities that last for a while.</summary>
[NoneSingletonPrefab]
sealed partial class BattleSpecialAbilityManager : SingletonBehaviour<BattleSpecialAbilityManager>
{
    const float FuseSeconds = .5f, SizeSeconds = .5f;

    Hole _hole = null!;
    Ability sizeUp = null!, magnet = null!, navigation = null!, stopWatch = null!, speedUp = null!, smallize = null!, fever = null!;
    Ability[] all = [];

    public override bool IsDontDestroy => false;

    /// <summary>How many of each kind were swallowed in this battle.</summary>
    public Dictionary<eSpecialProp, int> DicSpecialPropEatenCount { get; } = [];

    /// <summary>Bombs that did no harm.</summary>
    public int FeverEatBombCount { get; private set; }

    public int FeverCount { get; private set; }
    public float FeverTime { get; private set; }

    /// <summary>A stopwatch holds the countdown.</summary>
    public bool IsTimeStopped => stopWatch.IsRunning;

    static BattleControllerBase Battle => InGameManager.Battle!;

    static float Option(eOption option) => (float)SpecCall.Option(option);

    public void Init(Hole hole)
    {
        _hole = hole;
        sizeUp = new(hole);
        magnet = new(hole, effect: HoleEffects.Magnet);
        navigation = new(hole, "sfx_item_navi_loop");
        stopWatch = new(hole, "sfx_item_time_tick", HoleEffects.StopWatch);
        speedUp = new(hole, "sfx_item_speed_loop", HoleEffects.Speed);
        smallize = new(hole, "sfx_item_mini_loop", HoleEffects.Shrink);
        fever = new(hole, "sfx_fever_loop", HoleEffects.Fever);
        all = [sizeUp, magnet, navigation, stopWatch, speedUp, smallize, fever];
        foreach (var kind in Enum.GetValues<eSpecialProp>()) DicSpecialPropEatenCount[kind] = 0;
    }

    /// <summary>Undoes everything that still lasts.</summary>
    public void Clear()
    {
        if (!_hole) return;
        foreach (var ability in all) ability.Stop();
        DicSpecialPropEatenCount.Clear();
        (FeverCount, FeverEatBombCount, FeverTime, SmallizeCount) = (0, 0, 0, 0);
    }

    /// <summary>What a booster does.</summary>
    public Ability AbilityOf(eSpecialBoost boost) => boost switch
    {
        eSpecialBoost.MAGNET => magnet,
        eSpecialBoost.NAVIGATION => navigation,
        eSpecialBoost.STOPWATCH => stopWatch,
        eSpecialBoost.SMALLIZE => smallize,
        eSpecialBoost.SPEEDUP => speedUp,
        _ => sizeUp,
    };

    // ---- special toys -------------------------------------------------------------------------------------------------

    public void OnSpecialPropEaten(PropBehaviour prop)
    {
        if (Battle.Flow != eBattleFlow.BATTLE) return;
        DicSpecialPropEatenCount[prop.SpecialType]++;
        switch (prop.SpecialType)
        {
            case eSpecialProp.Special_Bomb when _hole.IsInvincible: FeverEatBombCount++; break;
            case eSpecialProp.Special_Bomb: BlowUp().RunAlone(); break;
            case eSpecialProp.Special_Clock: ApplySpeicialBoost(eSpecialBoost.CLOCK); break;
            case eSpecialProp.Special_Lightning: ApplySpeicialBoost(eSpecialBoost.LIGHTNING); break;
            case eSpecialProp.Special_Fever:
                _hole.AddFeverGauge(1);
                SoundManager.PlaySFX("sfx_star_to_hole");
                break;
            case eSpecialProp.Special_MileStone_Fuel_Yellow or eSpecialProp.Special_MileStone_Fuel_Red:
                CollectFuel(prop);
                SoundManager.PlaySFX("sfx_hole_eat_event");
                break;
        }
    }

    async Task BlowUp()
    {
        Battle.Fail();
        await Wait.Seconds(FuseSeconds, _hole.Life);
        FxManager.Spawn(eFx.FX_BombFailed, _hole.Transform.Position, 2);
        SoundManager.PlaySFX("sfx_bomb_explosion");
    }

    /// <summary>The can flies to its counter, which then shows all points of this battle.</summary>
    void CollectFuel(PropBehaviour can)
    {
        Battle.AddMileStonePoint(can.argA);
        InGameUI.Inst.Collect(can.Prop.propId, Battle.MileStonePoint, _hole);
    }

    // ---- abilities ----------------------------------------------------------------------------------------------------

    public void ApplySpeicialBoost(eSpecialBoost type)
    {
        switch (type)
        {
            case eSpecialBoost.CLOCK: AddTime((int)Option(eOption.SPEICAL_PROP_CLOCK_TIMEADD)); break;
            case eSpecialBoost.LIGHTNING: Learn((int)Option(eOption.SPEICAL_PROP_LIGHTNING_EXP)); break;
            case eSpecialBoost.SIZEUP:
                Announce("Size Up!");
                StartSizeUp(Option(eOption.SPEICAL_PROP_SIZEUP_RADIUS), Option(eOption.SPEICAL_PROP_SIZEUP_DURATION));
                break;
            case eSpecialBoost.MAGNET:
                Announce("Magnet!");
                StartMagnet(Option(eOption.SPEICAL_PROP_MAGNET_RANGE_RATE), Option(eOption.SPEICAL_PROP_MAGNET_DURATION),
                    Option(eOption.SPEICAL_PROP_MAGNET_POWER), Option(eOption.SPEICAL_PROP_MAGNET_DOWN_POWER));
                break;
            case eSpecialBoost.NAVIGATION:
                Announce("Targets Located!");
                StartNavigation(Option(eOption.SPEICAL_PROP_NAVIGATION_DURATION));
                break;
            case eSpecialBoost.STOPWATCH:
                Announce("Time Freeze!");
                StartStopWatch(Option(eOption.SPEICAL_PROP_STOPWATCH_DURATION));
                break;
            case eSpecialBoost.SMALLIZE:
                Announce("Shrink 'em!");
                StartSmallize(Option(eOption.SPECIAL_PROP_SMALLIZE_RANGE_RATE), Option(eOption.SPECIAL_PROP_SMALLIZE_DURATION),
                    Option(eOption.SPECIAL_PROP_SMALLIZE_SMALL_RATE));
                break;
            case eSpecialBoost.SPEEDUP:
                Announce("Speed Up!");
                StartSpeedUp(Option(eOption.SPEICAL_PROP_SPEEDUP_DURATION));
                break;
        }
        SoundManager.PlaySFX("sfx_hole_eat_item");
    }

    void Announce(string text, eDamageTextType type = eDamageTextType.LEVEL_UP) =>
        DamageTextManager.CreateDamageText(type, text, _hole.Transform.Position + Vector3.UnitZ * (_hole.Radius * .5f), isNotOverride: true);

    void AddTime(int seconds)
    {
        Announce($"TIME +{seconds}");
        Battle.ChangeLeftTime(Battle.Timer.LeftTime + seconds);
        InGameUI.Inst.ShowAddedTime(seconds, _hole);
    }

    void Learn(int exp)
    {
        Announce($"+{exp}", eDamageTextType.NORMAL);
        _hole.AddExp(exp);
    }

    public void StartSizeUp(float up, float duration) => sizeUp.Start(duration, _ =>
    {
        Grow(up);
        return () => Grow(0);
    });

    void Grow(float up)
    {
        if (_hole.IsGone) return;
        _hole.RadiusUp = up;
        _hole.UpdateSizeTween(SizeSeconds);
    }

    /// <summary>While it runs, the battle's countdown stands.</summary>
    public void StartStopWatch(float duration)
    {
        Helper.StopWatch.SwingInto(_hole).RunAlone();
        stopWatch.Start(duration, static _ => static () => { });
    }

    /// <summary>A faster hole, and toys that fall faster.</summary>
    public void StartSpeedUp(float duration)
    {
        Helper.Turbo.SwingInto(_hole).RunAlone();
        speedUp.Start(duration, _ =>
        {
            _hole.SpeedUpBoost = Option(eOption.SPEICAL_PROP_SPEEDUP_SPEEDUP);
            SetGravity(Option(eOption.SPEICAL_PROP_SPEEDUP_GRAVITYUP));
            return () =>
            {
                _hole.SpeedUpBoost = 0;
                SetGravity(1);
            };
        }, Helper.SwingSeconds);
    }

    static void SetGravity(float times) => Physics.Gravity = new(0, -Option(eOption.GRAVITY) * times, 0);

    protected override void OnLateUpdate()
    {
        if (!_hole) return;
        foreach (var ability in all) ability.Follow();
        var way = _hole.Look.Way;
        if (way != default) speedUp.Turn(MathF.Atan2(way.X, way.Y) * 180 / MathF.PI);
    }
}
