using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>Stands, looks around, walks and runs, just as it likes.</summary>
sealed class PropMoveCommon : LivelyProp
{
    internal enum eState { Idle, Turn, Walk, Run }

    /// <param name="Weight">How often it is chosen, against the others.</param>
    readonly record struct Habit(eState State, int Weight, float Seconds, float Speed);

    static readonly Habit[] habits = [new(eState.Idle, 20, .5f, 0), new(eState.Turn, 20, .5f, 0), new(eState.Walk, 20, 1, 2), new(eState.Run, 40, 1.5f, 5)];

    Habit now = habits[0];
    double until;
    Vector3 direction;

    protected override float Sway => now.Speed > 0 && MayMove ? 7 * MathF.Sin((float)Time.Scaled * (8 + 2 * now.Speed)) : 0;

    protected override void OnPhysicsStep()
    {
        base.OnPhysicsStep();
        if (!MayRoam) now = habits[0];
        else if (Time.Scaled >= until) Change();
        if (now.Speed > 0) Prop.Rigidbody.Velocity = (direction * now.Speed) with { Y = Prop.Rigidbody.Velocity.Y };
    }

    /// <summary>Never to the same again.</summary>
    void Change()
    {
        int drawn = Dice.Int(0, habits.Sum(habit => habit == now ? 0 : habit.Weight));
        now = habits.First(habit => habit != now && (drawn -= habit.Weight) < 0);
        until = Time.Scaled + now.Seconds;
        if (now.State != eState.Idle) Face(direction = GetDirection());
    }
}
