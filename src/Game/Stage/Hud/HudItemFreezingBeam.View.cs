using Content.Interface;
using Engine;

namespace Dunnick.InGame.UI;

public sealed partial class HudItemFreezingBeam
{
    public UIRect twoDirectionGauge = null!;
    public Label remainTimeText = null!;

    /// <summary>Lies on the tray's upper rim.</summary>
    public static Widget Build(out HudItemFreezingBeam beam)
    {
        const float high = 58, rim = high * Meters.GaugeRim;
        beam = new();
        var ice = new Drawn(Meters.Fill(Tone.Blue), At.Fill());
        beam.twoDirectionGauge = ice.Rect;
        return new Widget(At.Centre(640, high, y: 573), "FreezingBeam")
        {
            beam,
            new Drawn(Meters.Gauge, At.Fill()) { new Widget(At.Fill(rim, rim, rim, rim), "Groove") { ice } },
            new Drawn("Icon_Snowflake", At.Left(116, 116, -50)),
            new Words(out beam.remainTimeText, Kit.Count.On(Tone.Blue).At(42), At.Fill()),
        };
    }
}
