using Dunnick.InGame.UI;
using Engine;
using R3;

namespace Dunnick.InGame.Tutorial;

/// <summary>A new booster is there to be tried.</summary>
class TutorialSelectBooster(eItem itemType, string localKey) : TutorialBase
{
    const float TalkHeight = -150;

    /// <summary>Who has none could do nothing but buy some.</summary>
    protected bool IsOwned => ItemSystem.GetAmount(itemType) > 0;

    /// <summary>False when there is nothing left that the booster could do.</summary>
    protected virtual bool IsUseful => true;

    protected override async Task Teach()
    {
        if (!IsOwned) return;
        var booster = Array.Find(Context.InGameUI.boosterNodes, node => node.itemType == itemType)!;
        bool isUsed = false;
        using var use = Context.Events.OnBoosterUsed.Where(used => used == itemType).Subscribe(_ => isUsed = true);
        using var light = new Spotlight(Context.InGameUI, TutorialView.Talk(localKey, TalkHeight));
        light.Lift(booster.Object);
        booster.ShowFingerArrow(true);
        try { await Wait.Until(() => isUsed || !IsUseful, Life); }
        finally { booster.ShowFingerArrow(false); }
        await light.GoOut(Life);
    }
}
