using Content.Interface;
using Engine;
using Zanth.Pattern;

namespace Dunnick.HoleBattle;

/// <summary>The layer over the town.</summary>
sealed class InGameUI : SingletonBehaviour<InGameUI>
{
    public override bool IsDontDestroy => false;

    public required HoleHud.Parts Parts { get; init; }
    public required UIJoystick Joystick { get; init; }

    public static SceneObject Build(out InGameUI ui)
    {
        var parts = HoleHud.Build(Facade.stage, Tone.Violet);
        var joystick = new UIJoystick { Stick = parts.Stick };
        ui = new() { Parts = parts, Joystick = joystick };
        return parts.Root.With(ui, joystick);
    }
}
