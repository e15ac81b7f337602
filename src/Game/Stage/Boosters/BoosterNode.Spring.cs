using System.Numerics;
using Engine;

namespace Dunnick.InGame.UI;

/// <content>The spring: the last toy of the rack sits down on it and is thrown back into the field.</content>
public sealed partial class BoosterNode
{
    const float SitDownSeconds = .3f, SeatHeight = 1.1f, LeapSeconds = .3f, LeapHeight = 3, BehindRim = 1.6f, Brake = 3;

    async Task PopSlottedProp()
    {
        if (Stage.SlotController.PopLastSlottedProp() is not { } prop) return;
        prop.Transform.SetParent(Stage.StageRoot);
        var riding = Ride(prop.Transform);
        await RunLaunchAnimation();
        riding.Stop();

        // It flies on over the near rim. There it is a body again, thrown like any other that leaves the rack, but braked: it has come far already.
        var rim = new Vector3(prop.Transform.Position.X * .6f, Stage.SlotController.Transform.Position.Y, BehindRim - StageLayout.HalfDepth);
        await prop.Transform.JumpTo(rim, LeapHeight, 1, LeapSeconds).Ease(Ease.Linear).Until(StageLife);
        await prop.PopFromSlot(StageLife, Brake);
    }

    /// <summary>Goes to the seat, which moves with the device, and stays on it.</summary>
    Tween Ride(Transform toy)
    {
        var from = toy.Position;
        float passed = 0;
        return Tween.Share(toy, 1, _ =>
        {
            passed += Time.Delta;
            var seat = Launcher + Vector3.UnitZ * SeatHeight * launchEffectTransform.LocalScale.Y;
            toy.Position = Vector3.Lerp(from, seat, Ease.OutQuad(MathF.Min(passed / SitDownSeconds, 1)));
        }).Until(StageLife);
    }
}
