using Dunnick.Common;
using Dunnick.InGame;
using Dunnick.InGame.Prop;

namespace Game.Tests.Stage;

/// <summary>Knows which toy to take next.</summary>
static class CarefulPlayer
{
    /// <summary>What completes a triple first, then goals, then whatever lies on top of them; never more kinds than the rack can hold.</summary>
    public static InGameNormalProp? Choose(InGameContext stage)
    {
        var rack = stage.SlotController.PropsInSlot.Where(prop => !prop.IsDestroyed).ToLookup(prop => prop.PropType);
        int room = stage.SlotController.MaxSlotCount - rack.Sum(kind => kind.Count());
        var free = stage.AllProps!.Where(prop => prop.IsInField && prop.IsIdle
            && StageDump.SpotOn(prop, Env.Current!.MainCamera).IsReachable).ToLookup(prop => prop.PropType);
        return free.Where(kind => 3 - rack[kind.Key].Count() <= Math.Min(room, kind.Count()))
            .OrderByDescending(kind => rack[kind.Key].Count()).ThenByDescending(kind => kind.First().IsMissionProp).ThenByDescending(kind => kind.Count())
            .FirstOrDefault()?.First();
    }
}
