using Content.Interface;
using Engine;

namespace Dunnick.InGame.UI;

public sealed partial class TimerNode
{
    /// <summary>How far the clock sticks out on the left.</summary>
    public const float ClockHangs = 40;

    public Label timer = null!;
    public Gauge timerGauge = null!;

    /// <summary>How the time looks usually, and when little of it is left.</summary>
    static readonly TextLook calm = Kit.Count.At(48), pressing = calm with { Top = Colour.Rgb(0xFFB0A4), Bottom = Colour.Rgb(0xFF6B62) };

    public static Widget Build(out TimerNode node)
    {
        node = new();
        var counter = new Drawn(Meters.Counter, At.Top(288, 82, y: 40, x: 16));
        counter.Add(node.timerGauge = new Gauge(Tone.Yellow, At.Bottom(174, 16, y: 8, x: 30)));
        counter.Add(new Words(out node.timer, calm, At.Fill(86, 2, 28, 20)));
        counter.Add(new Drawn("Icon_Clock", At.Left(108, 108, -ClockHangs)));
        return counter.With(node);
    }
}
