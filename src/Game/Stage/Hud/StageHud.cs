using Content.Effects;
using Content.Interface;
using Dunnick.Common;
using Engine;

namespace Dunnick.InGame.UI;

/// <summary>Builds the layer over the stage.</summary>
static class StageHud
{
    const float CardWidth = 138, CardHeight = 144, CardGap = 22;

    public static InGameUI Build()
    {
        var goals = new Widget(At.Top(1000, CardHeight, y: 152), "Goals") { new Row(CardGap) };
        var badge = new Drawn(Buttons.Name(Tone.Violet), At.TopLeft(252, 96, 30, 34));
        badge.Add(new Words(out var level, Kit.Title.On(Tone.Violet).At(44), badge.Inside));
        var counter = new Drawn(Meters.Counter, At.Top(288, 82, y: 40, x: 16));
        var gauge = new Slider();
        var calm = Kit.Count.At(48);
        counter.Add(new Words(out var time, calm, counter.Inside));
        counter.Add(new Drawn("Icon_Clock", At.Left(108, 108, -40)));
        var timer = new TimerNode { timer = time, timerGauge = gauge, calm = calm, pressing = calm with { Top = Colour.Rgb(0xFFB0A4), Bottom = Colour.Rgb(0xFF6B62) } };
        var canvas = new Canvas();
        var warning = Warning();
        var hud = new InGameUI
        {
            InGameUICanvas = canvas, level = level, TimerNode = timer, TimeWarningEffect = warning,
            missionUIOrigin = () => Card(goals),
        };
        new Widget(At.Fill(), "InGameUI")
        {
            canvas, hud,
            warning,
            badge.With(new SafeAreaTopMargin()),
            counter.With(timer, gauge, new SafeAreaTopMargin()),
            goals.With(new SafeAreaTopMargin()),
        }.Active = false;
        return hud;
    }

    static InGameMissionUI Card(SceneObject row)
    {
        Words count;
        SceneObject badge, done;
        var icon = new Image(catchesTouches: false) { KeepsAspect = true };
        var animator = new Animator(new AnimatorController(
            new Clip("Rest", 0),
            new Clip("Objective_Gain", .2f) { Track.Scale("Cell", (0, 1), (.07f, 1.14f), (.2f, 1)) },
            new Clip("Objective_Complete", .6f) { Track.Scale("Cell", (0, 1), (.12f, 1.25f), (.3f, 1), (.6f, 1)), new ClipEvent(.6f, "OnAnimationEnd") }));
        var card = new Widget(At.Group(CardWidth, CardHeight), "Card")
        {
            animator,
            new Drawn(Cells.Name(Tone.Cream), At.Fill())
            {
                new Widget(At.Fill(12, 10, 12, 22), "Icon") { icon },
                (badge = new Drawn(Meters.Badge(Tone.Violet), At.BottomRight(62, 54, -10, -8)) { (count = new Words("", Kit.Count.At(32), At.Fill())) }),
                (done = new Drawn(Cells.Ticked, At.BottomRight(58, 58, -10, -8))),
            },
        };
        card.Transform.Children[0].Object.Name = "Cell";
        var joy = InterfaceEffects.MissionCollect.Systems(playsAtOnce: false);
        card.Add(new Widget(At.Fill(), "Collected").With(joy));
        var goal = new InGameMissionUI { icon = icon, count = count.Label, countBadge = badge, completedIcon = done, achieveEffect = joy[0], animator = animator };
        card.Add(goal);
        row.Add(card);
        return goal;
    }

    /// <summary>The last seconds glow red at the edge of the screen.</summary>
    static Widget Warning()
    {
        var pulse = new Clip("Pulse", 1, loops: true) { new Track("", (edge, time) => edge.Get<CanvasGroup>()!.Alpha = .3f + .25f * MathF.Cos(time * MathF.Tau)) };
        var edge = new Widget(At.Fill(), "TimeWarning") { new CanvasGroup { BlocksTouches = false }, new Animator(new AnimatorController(pulse)) };
        edge.Add(new Drawn(Lights.Danger, At.Fill()));
        edge.Active = false;
        return edge;
    }
}
