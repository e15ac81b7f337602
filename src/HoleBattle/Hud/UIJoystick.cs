using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>Where the player steers to: by the stick on the screen or the arrow keys, and only while the battle runs.</summary>
sealed class UIJoystick : Component
{
    public required Stick Stick { get; init; }

    /// <summary>Steers in place of the player, for scripts and tests.</summary>
    public static Vector2 Steered { get; set; }

    static UIJoystick() => StaticState.OnReset(() => Steered = default, outlivesRestart: true);

    public bool IsShown => Stick.Object.IsActive;

    public bool InputEnable { get; private set; }

    /// <summary>One long, or nothing.</summary>
    public Vector2 Input { get; private set; }

    /// <summary>The direction on the ground.</summary>
    public Vector3 MovementInput => new(Input.X, 0, Input.Y);

    public void Show(JoystickType type = JoystickType.Fixed_Floating)
    {
        Reset();
        Stick.SetMode(type);
        Stick.Object.Active = true;
    }

    /// <summary>A hidden stick is nobody's, even while a finger holds it.</summary>
    public void Hide()
    {
        Reset();
        Stick.Object.Active = false;
    }

    void Reset() => (InputEnable, Input) = (false, default);

    protected override void OnDisable() => Reset();

    protected override void OnUpdate()
    {
        Reset();
        if (InGameManager.Battle is not { Flow: eBattleFlow.BATTLE } || !IsShown) return;
        var way = Stick.Direction != default ? Stick.Direction : Keys.Arrows != default ? Keys.Arrows : Steered;
        if (way.Length() < 1e-5f) return;
        (InputEnable, Input) = (true, Vector2.Normalize(way));
    }
}
