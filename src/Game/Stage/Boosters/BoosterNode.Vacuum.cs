using Content.Sound;
using Dunnick.InGame.Prop;
using Engine;

namespace Dunnick.InGame.UI;

/// <content>The vacuum: it draws in up to three toys of an open goal.</content>
public sealed partial class BoosterNode
{
    const float RunsOut = 1, FunnelSize = .6f;

    readonly List<InGameNormalProp> vacuumedProps = [];

    async Task VacuumProps()
    {
        foreach (var prop in vacuumedProps) prop.TargetedByItem();
        await RunLaunchAnimation();
        var air = Assets.Instantiate("VFX/Prefabs/Item_Vacuum.prefab", Stage.StageRoot.Object)!;
        air.Transform.LocalPosition = Launcher;
        air.Transform.LocalScale = new(FunnelSize);
        foreach (var prop in vacuumedProps)
        {
            if (!prop.IsInField) Stage.SlotController.RemovePropFromSlot(prop);
            prop.RemoveFromVacuum(Launcher);
            await Wait.Seconds(Moments.NextVacuumed, StageLife);
        }
        await Wait.Seconds(RunsOut, StageLife);
        Content.Effects.Effect.LetGo(air);
    }
}
