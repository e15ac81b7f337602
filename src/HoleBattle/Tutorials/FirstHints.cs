using System.Numerics;
using Content.Interface;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>What the very first lesson shows without words.</summary>
static class FirstHints
{
    const float Round = 2.6f, Wide = 220, High = 80;

    /// <summary>Metres of floor that lie in the dark, whichever way the hole turns.</summary>
    const float Dark = 120;

    /// <summary>A hand swings around in a lying eight. Touches go through it.</summary>
    [Template("UI/Tutorial_First_Swipe")]
    static SceneObject Swipe()
    {
        var way = new Track("Way/Finger", (finger, time) => finger.Transform.LocalPosition = Eight(time / Round));
        var track = new Drawn(HoleMarks.Swing, At.Centre(540, 280, y: -420))
        {
            new Widget(At.Centre(0, 0), "Finger") { new Drawn("Icon_Hand", At.Centre(190, 190, y: -86)) },
        };
        track.Name = "Way";
        return new Widget(At.Fill(), "Swipe")
        {
            new Animator(new AnimatorController(new Clip("Swing", Round, loops: true) { way })) { IsReal = true },
            track,
        };
    }

    static Vector3 Eight(float share)
    {
        var (sin, cos) = MathF.SinCos(share * MathF.Tau);
        return new(Wide * sin, 2 * High * sin * cos, 0);
    }

    /// <summary>The floor lies in the dark, and the toys on it stand out.</summary>
    [Template("FX/Tutorial_First_MapDimmed")]
    static SceneObject Night()
    {
        var veil = new Widget(At.Centre(0, 0), "Veil")
        {
            new Canvas { Mode = CanvasMode.World, Order = -1 }, new Drawn(HoleMarks.Night, At.Centre(HoleMarks.NightWidth, HoleMarks.NightWidth)),
        };
        veil.Rect.LocalPosition = new(0, .02f, 0);
        veil.Rect.LocalAngles = new(90, 0, 0);
        veil.Rect.LocalScale = new(Dark / HoleMarks.NightWidth);
        return new SceneObject("Night") { new CanvasGroup(), new BesideHole(), veil };
    }

    /// <summary>The light stays with the hole.</summary>
    sealed class BesideHole : Component
    {
        /// <summary>The next night is as dark again, however far the day had come.</summary>
        protected override void OnDisable()
        {
            var look = Get<CanvasGroup>()!;
            Tweens.StopAll(look);
            look.Alpha = 1;
        }

        protected override void OnLateUpdate()
        {
            if (InGameManager.Battle is { } battle) Transform.Position = battle.Hole.Transform.Position;
        }
    }
}
