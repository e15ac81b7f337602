using System.Numerics;
using Dunnick.Common;
using Dunnick.InGame.Prop;
using Dunnick.InGame.UI;
using Engine;

namespace Dunnick.InGame.Tutorial;

/// <summary>Three toys that are alike vanish together; and the row above says which are wanted.</summary>
sealed class TutorialSelectProp : TutorialBase
{
    const int Alike = 3;
    const float TalkHeight = -780;

    /// <summary>From the middle of a toy to that of the hand whose finger touches it.</summary>
    static readonly Vector2 toHand = new(26, -120);

    protected override async Task Teach()
    {
        var hand = Hand.Tapping(At.Centre(190, 190), "Up");
        using var light = new Spotlight(Context.InGameUI, TutorialView.Talk("Tutorial_BasicControl_1", TalkHeight, hand));
        await TakeThree(light, hand);
        await Explain("Tutorial_BasicControl_2", Context.InGameUI.missionRow.Rect, new(0, 0, 10, 8), before: light);
    }

    async Task TakeThree(Spotlight light, Widget hand)
    {
        InGameNormalProp[] three = [.. Context.AllProps!.Take(Alike)];
        foreach (var toy in three) light.Lift(toy.Object);
        try
        {
            while (!Array.TrueForAll(three, toy => toy.IsDestroyed))
            {
                Point(hand, Array.FindAll(three, toy => toy.IsIdle));
                await Wait.NextFrame(Life);
            }
        }
        finally { foreach (var toy in three) toy.HideOutline(); }
        hand.Active = false;
    }

    /// <summary>Shows what is still to be tapped. A toy loses its outline each time a finger lets go of it.</summary>
    static void Point(Widget hand, InGameNormalProp[] left)
    {
        foreach (var toy in left) toy.ShowOutline();
        hand.Active = left.Length > 0;
        if (left.Length == 0) return;
        var seen = Env.Current!.MainCamera.ToScreen(left[0].Transform.Position);
        hand.Rect.AnchoredPosition = (new Vector2(seen.X, seen.Y) - Screen.Area.Size / 2) / Canvas.PixelsPerUnit + toHand;
    }
}
