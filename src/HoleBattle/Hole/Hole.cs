using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>
/// The player: a hole that glides below a town, grows by what it swallows, and falls into a fever when it has swallowed enough stars.
/// </summary>
sealed class Hole : Component
{
    const float GrowSeconds = .5f, Feeler = 1.2f, Held = .1f, Agility = 5;

    /// <summary>Above the rim, in radii: the numbers that rise from there stay below it.</summary>
    const float Cheer = 3.4f;

    /// <summary>It never goes further at once, or it would get into the border of the town.</summary>
    const float Stride = .1f;

    public required HoleLook Look { get; init; }

    /// <summary>Where things come from that fly out of it.</summary>
    public required Transform TrAnchorDroppedItem { get; init; }

    public required HoleUI UI { get; init; }

    THoleLevel _specLevel = null!;
    int _exp;
    float _curSpeed, radiusBefore;

    /// <summary>How far it has already moved on since the last physics step, in seconds.</summary>
    float ahead;

    public int Level => _specLevel.level;
    public bool IsMaxLevel => _specLevel == Facade.Spec.THoleLevel.All.MaxBy(row => row.level);
    public float MaxSpeed => _specLevel.speed;
    public float Radius => Look.Radius;

    /// <summary>What abilities add to the radius.</summary>
    public float RadiusUp { get; set; }

    // What the fever and the turbo add to the speed, in percent.
    public float SpeedUpFever { get; set; }
    public float SpeedUpBoost { get; set; }

    public bool IsMoving { get; private set; }
    public bool IsFever { get; set; }

    /// <summary>Bombs do it no harm.</summary>
    public bool IsInvincible { get; set; }

    /// <summary>Stars on the way to the next fever.</summary>
    public int FeverGauge { get; private set; }

    public Vector2 PositionXZ => new(Transform.Position.X, Transform.Position.Z);

    /// <summary>Which walls keep it from going further, as the signs of x and z. Between two of them it stands in a corner.</summary>
    public Vector2 Walls { get; private set; }

    static BattleControllerBase Battle => InGameManager.Battle!;

    public void Init()
    {
        Transform.Position = default;
        (_specLevel, _exp, FeverGauge) = (Facade.Spec.THoleLevel.GetByLevel(1)!, 0, 0);
        (IsFever, IsInvincible) = (false, false);
        (RadiusUp, SpeedUpFever, SpeedUpBoost) = (0, 0, 0);
        Look.Radius = radiusBefore = _specLevel.radius;
        UI.Init();
        BattleCamera.ApplyOffsetMultiplier(Radius, 0);
    }

    public void Clear() => Tweens.StopAll(this);

    // ---- growth -------------------------------------------------------------------------------------------------------

    public void AddExp(int value)
    {
        if (IsMaxLevel)
        {
            UI.SetEnergyTween(0);
            return;
        }
        _exp += value;
        int before = Level;
        while (_exp >= _specLevel.exp && !IsMaxLevel)
        {
            _exp -= _specLevel.exp;
            _specLevel = Facade.Spec.THoleLevel.GetByLevel(Level + 1)!;
        }
        if (Level > before) ShowLevelUp();
        UI.SetEnergyTween(IsMaxLevel ? 0 : (float)_exp / _specLevel.exp);
    }

    void ShowLevelUp()
    {
        UpdateSizeTween(GrowSeconds);
        SoundManager.PlaySFX("sfx_hole_level_up");
        var place = Transform.Position;
        DamageTextManager.CreateDamageText(eDamageTextType.LEVEL_UP, "Level Up!", place + Vector3.UnitZ * (Cheer * Radius), isNotOverride: true);
        if (FxManager.Spawn(eFx.FX_LevelUp, place, 1) is not { } effect) return;
        effect.SetParent(Transform);
        effect.LocalScale = new(2 * Radius);
    }

    public float GetDesiredRadius() => _specLevel.radius + RadiusUp;

    /// <summary>Takes the size that level and abilities give it.</summary>
    public void UpdateSizeTween(float duration)
    {
        Look.GrowTo(GetDesiredRadius(), duration);
        BattleCamera.ApplyOffsetMultiplier(GetDesiredRadius(), duration);
        UI.SetSizeLevel(Level);
    }

    // ---- movement -----------------------------------------------------------------------------------------------------

    /// <summary>It belongs to the battle that runs.</summary>
    bool IsPlayed => InGameManager.Battle is { Hole: var played } && played == this;

    /// <summary>Toys meet it where it is at each step of the physics, or it would leap over them in a long frame.</summary>
    protected override void OnPhysicsStep()
    {
        if (IsPlayed) MoveUntil(Time.Step);
        ahead = 0;
    }

    protected override void OnUpdate()
    {
        if (!IsPlayed) return;
        Steer();
        MoveUntil(Loop.Unspent);
        MakeRoom();
        if (IsFever || FeverGauge < (int)SpecCall.Option(eOption.FEVER_MAX)) return;
        AddFeverGauge(-(int)SpecCall.Option(eOption.FEVER_MAX));
        BattleSpecialAbilityManager.Inst.StartFever((float)SpecCall.Option(eOption.FEVER_DURATION));
    }

    void Steer()
    {
        var stick = InGameUI.Inst.Joystick;
        bool isHeld = Application.IsFocused && Battle.Flow == eBattleFlow.BATTLE && stick.InputEnable && stick.Input.LengthSquared() > Held;
        if (isHeld) Battle.TryStartTimer();
        if (isHeld && !IsMoving) _curSpeed = 0;
        IsMoving = isHeld;
        Look.Way = isHeld ? stick.Input : default;
    }

    /// <param name="time">Seconds after the last physics step.</param>
    void MoveUntil(float time)
    {
        float seconds = time - ahead;
        ahead = time;
        if (!IsMoving || seconds <= 0) return;
        var heading = InGameUI.Inst.Joystick.MovementInput;
        float wanted = MaxSpeed * (1 + (SpeedUpFever + SpeedUpBoost) / 100) * heading.Length(), change = Agility * MaxSpeed * seconds;
        _curSpeed += Math.Clamp(wanted - _curSpeed, -change, change);
        float way = _curSpeed * seconds;
        int steps = 1 + (int)(way / Stride);
        for (int i = 0; i < steps; i++)
        {
            Transform.Position += Free(heading * (way / steps));
            KeepOffWalls(new(-heading.Z, 0, heading.X)); // round a corner, or through the middle of a narrow way
        }
        Walls = new(WallAlong(Vector3.UnitX), WallAlong(Vector3.UnitZ));
    }

    /// <summary>What walls leave of a step: along them it glides.</summary>
    Vector3 Free(Vector3 step)
    {
        if (IsBlocked(step)) return default;
        if (IsBlocked(step with { Z = 0 })) step.X = 0;
        if (IsBlocked(step with { X = 0 })) step.Z = 0;
        return step;
    }

    /// <summary>Who grows beside a wall needs room.</summary>
    void MakeRoom()
    {
        bool isGrowing = Radius > radiusBefore;
        radiusBefore = Radius;
        if (!isGrowing) return;
        KeepOffWalls(Vector3.UnitX);
        KeepOffWalls(Vector3.UnitZ);
    }

    /// <summary>A stride nearer than its feelers let it come: who glides along a straight wall isn't pushed.</summary>
    void KeepOffWalls(Vector3 across) => Transform.Position += Battle.Map.Ground.WayOff(Transform.Position, Feeler * Radius - Stride, across);

    int WallAlong(Vector3 way) => IsBlocked(way) ? 1 : IsBlocked(-way) ? -1 : 0;

    bool IsBlocked(Vector3 way) =>
        way.Length() > 1e-5f && Physics.Raycast(Transform.Position, Vector3.Normalize(way), Feeler * Radius, Layers.Mask("Wall")) != null;

    // ---- fever --------------------------------------------------------------------------------------------------------

    public void AddFeverGauge(int value)
    {
        FeverGauge += value;
        UI.SetFever(FeverGauge);
    }
}
