using Dunnick.InGame.Prop;
using Engine;
using R3;

namespace Dunnick.InGame.Tutorial;

/// <summary>The player takes any toy, and the spring throws it back.</summary>
sealed class TutorialSelectSpring() : TutorialSelectBooster(eItem.ITEM_NAVIGATION, "Tutorial_Items_102_1")
{
    /// <summary>A vacuum that was faster may have emptied the rack.</summary>
    protected override bool IsUseful => Context.SlotController.PropsInSlot.Any(prop => !prop.IsDestroyed);

    protected override async Task Teach()
    {
        if (!IsOwned) return;
        var blocked = Context.EventPublisher.PropClickBlocked;
        bool hasLanded = false;
        using var tap = Context.Events.OnPropClicked.Where(prop => prop is InGameNormalProp).Subscribe(_ => blocked.Value = true);
        using var landing = Context.Events.OnPropSlotted.Subscribe(_ => hasLanded = true);
        try
        {
            await Wait.Until(() => hasLanded, Life);
            await base.Teach();
        }
        finally { blocked.Value = false; }
    }
}
