using Content.Interface;
using Content.Scenery;
using Engine;

/// <summary>One level: an island with a box, and the way up to it.</summary>
public sealed partial class SlotJetpack : Component
{
    const int Partitions = 5;
    public const float Height = 460, WayLength = Height - 40;

    public RewardCell cellItem = null!;
    public UICustomSlider sliderGauge = null!;
    public Animator aniClaim = null!, aniBox = null!;
    public Label tetTargetCount = null!, tetCurrentCount = null!;
    public Widget[] goListPartition = new Widget[Partitions];
    public Widget goBox = null!, goCurrent = null!;

    public static Widget Build(int level, out SlotJetpack slot)
    {
        slot = new();
        float side = level % 2 == 0 ? 130 : 220;
        var way = new Widget(At.Centre(WayLength, 60, -394, 0), "Way")
        {
            new Gauge(Tone.Yellow, At.Centre(WayLength, 60)) { (slot.sliderGauge = new UICustomSlider { hasText = false }) },
        };
        for (int i = 0; i < Partitions; i++)
            way.Add(slot.goListPartition[i] = new Drawn(Meters.Dot(Tone.Cream), At.Left(20, 20) with { Pivot = new(.5f) }));
        way.Rect.LocalAngles = new(0, 0, 90);
        return new Widget(At.Group(1000, Height), $"Level{level + 1}")
        {
            slot, way, (slot.goCurrent = new Roundel(Tone.Green, out slot.tetCurrentCount, At.Centre(76, 76, -394))),
            new Drawn(Islands.Cloud, At.Top(280, 130, -30, -190)),
            new Drawn(Islands.Island, At.Centre(430, 430, side, 60)),
            (slot.goBox = new Drawn(level == 7 ? "Chest" : level % 2 == 0 ? "Item_Box1" : "Item_Box2", At.Centre(250, 250, side, 250), catchesTouches: true)
            {
                new UCButton(slot.OnClickClaim, UCButton.eButtonPressType.None),
                (slot.aniBox = new Animator(new AnimatorController(new Clip("Rest", 0) { Track.Scale("", (0, 1)) }, new Clip("BoxOpen", .6f)
                {
                    Track.Scale("", (0, 1), (.2f, .85f), (.36f, 1.3f), (.6f, 0)),
                })) { IsReal = true }),
            }),
            (slot.cellItem = new RewardCell(At.Centre(150, 150, side + 150, 126))),
            new Roundel(Tone.Violet, out slot.tetTargetCount, At.Top(112, 112, -56, -394)),
            new Widget(At.Centre(0, 0, side - 60, 110), "Open")
            {
                (slot.aniClaim = new Animator(Claims()) { IsReal = true }),
                new ToyButton(Tone.Green, At.Centre(240, 100), new UCButton(slot.OnClickClaim), "Common_Claim".Localize()) { Name = "Button" },
            },
        };
    }

    /// <summary>The button that opens the box comes when the rabbit does.</summary>
    static AnimatorController Claims() => new AnimatorController(
        new Clip("Close", 0) { Track.Show("Button", 9) },
        new Clip("On", .3f) { Track.Show("Button", 0), Track.Scale("", (0, 0), (.2f, 1.15f), (.3f, 1)) },
        new Clip("Opne", Kit.Breath, loops: true) { Track.Show("Button", 0), Track.Scale("", (0, 1), (Kit.Breath / 2, 1.06f), (Kit.Breath, 1)) }).After("On", "Opne");
}
