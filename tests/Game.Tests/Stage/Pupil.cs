using System.Numerics;
using Dunnick.Common;
using Dunnick.InGame;
using Dunnick.InGame.Prop;
using Engine;

namespace Game.Tests.Stage;

/// <summary>Only follows what a lesson shows: touches what is lit, and reads on.</summary>
static class Pupil
{
    static readonly int lit = Layers.Number("TutorialObject");

    public static void Follow(InGameContext stage)
    {
        if (PopupManager.IsOpened(ePopupType.TUTORIAL_ORDER)) PopupManager.Hide(ePopupType.TUTORIAL_ORDER);
        else if (Array.Find(stage.InGameUI.boosterNodes, node => node.Object.Layer == lit) is { } booster)
            Touch(StageDump.Find($"{(int)booster.itemType}")!.Value.Pixel);
        else if (stage.AllProps!.Find(prop => prop.Object.Layer == lit && prop.IsIdle) is { } toy) Touch(toy);
        else if (stage.Tutorial.Current == Dunnick.InGame.Tutorial.InGameTutorial.TutorialType.Booster_Spring)
            Touch(stage.AllProps!.Find(prop => prop.IsInField && prop.IsIdle)!);
        else stage.Tutorial.OnClickContinue();
    }

    public static void Touch(InGameNormalProp toy)
    {
        var pixel = Env.Current!.MainCamera.ToScreen(toy.Transform.Position);
        Touch(new Vector2(pixel.X, pixel.Y));
    }

    static void Touch(Vector2 pixel)
    {
        Touches.Press(0, pixel);
        Touches.Release(0, pixel);
    }
}
