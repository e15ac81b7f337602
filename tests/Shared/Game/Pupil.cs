using System.Numerics;
using Dunnick.Common;
using Dunnick.InGame;
using Dunnick.InGame.Prop;
using Engine;

namespace Game.Tests.Stage;

/// <summary>Only follows what a lesson shows.</summary>
static class Pupil
{
    public static void Follow(InGameContext stage)
    {
        if (CarefulPlayer.Next(stage) is { } shown) Touch(shown.Pixel);
    }

    public static void Touch(InGameNormalProp toy, float toRight = 0)
    {
        var pixel = Env.Current!.MainCamera.ToScreen(toy.Transform.Position + Vector3.UnitX * toRight);
        Touch(new Vector2(pixel.X, pixel.Y));
    }

    static void Touch(Vector2 pixel)
    {
        Touches.Press(0, pixel);
        Touches.Release(0, pixel);
    }
}
