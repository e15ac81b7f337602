using System.Numerics;

namespace Engine;

/// <summary>A value between 0 and a maximum that a finger may drag. What shows it is its own affair: it hears of every change.</summary>
public sealed class Slider : Component, ITouchTarget, IDragTarget
{
    float current;

    public Slider(float value = 0, float max = 1) => (Max, current, Interactable) = (max, value, false);

    public Relay<float> Changed { get; } = new();

    public float Max
    {
        get;
        set
        {
            field = value;
            Value = current;
        }
    }

    /// <summary>Answers fingers when true. Otherwise it is a mere gauge, and they reach the control around it.</summary>
    public bool Interactable { get => Enabled; set => Enabled = value; }

    public float Value
    {
        get => current;
        set
        {
            float next = Math.Clamp(value, 0, Max);
            if (next == current) return;
            current = next;
            Changed.Dispatch(next);
        }
    }

    public bool Suits(Vector2 way) => MathF.Abs(way.X) >= MathF.Abs(way.Y);
    public void OnTouchDown(Touch touch) => Follow(touch);
    public void OnDrag(Touch touch) => Follow(touch);

    public Tween SlideTo(float to, float seconds) => Tween.Value(this, () => Value, next => Value = next, to, seconds);

    void Follow(Touch touch)
    {
        var rect = (UIRect)Transform;
        var local = rect.ToLocal(new(touch.Position, 0));
        Value = Math.Clamp((local.X - rect.Rect.X) / rect.Width, 0, 1) * Max;
    }
}
