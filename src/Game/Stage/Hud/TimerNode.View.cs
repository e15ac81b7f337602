using Content.Interface;
using Engine;

namespace Dunnick.InGame.UI;

public sealed partial class TimerNode
{
    /// <summary>How far the clock sticks out on the left.</summary>
    public const float ClockHangs = 40;

    public Label timer = null!;
    public readonly Slider timerGauge = new();

    /// <summary>How the time looks usually, and when little of it is left.</summary>
    static readonly TextLook calm = Kit.Count.At(48), pressing = calm with { Top = Colour.Rgb(0xFFB0A4), Bottom = Colour.Rgb(0xFF6B62) };

    public static Widget Build(out TimerNode node)
    {
        node = new();
        var counter = new Drawn(Meters.Counter, At.Top(288, 82, y: 40, x: 16));
        counter.Add(new Words(out node.timer, calm, counter.Inside));
        counter.Add(new Drawn("Icon_Clock", At.Left(108, 108, -ClockHangs)));
        return counter.With(node, node.timerGauge);
    }
}
