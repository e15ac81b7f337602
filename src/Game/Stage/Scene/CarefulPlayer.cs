using Dunnick.Common;
using Dunnick.InGame.Prop;
using Dunnick.InGame.Slot;
using Dunnick.InGame.Tutorial;
using Dunnick.InGame.UI;
using Engine;

namespace Dunnick.InGame;

/// <summary>Knows what to touch next in a stage: what a lesson shows, else the toy that leads on. Scripts call it <c>next</c>.</summary>
static class CarefulPlayer
{
    static readonly int lit = Layers.Number("TutorialObject");

    public static Target? Next(InGameContext stage) =>
        stage.Tutorial.IsTutorialRunning ? Taught(stage) : Choose(stage) is { } toy ? Spot(toy) : null;

    /// <summary>What completes a triple first, then goals, then whatever lies on top of them; never more kinds than the rack can hold.</summary>
    public static InGameNormalProp? Choose(InGameContext stage)
    {
        var rack = stage.SlotController.PropsInSlot.Where(prop => !prop.IsDestroyed).ToLookup(prop => prop.PropType);
        int room = stage.SlotController.MaxSlotCount - rack.Sum(kind => kind.Count());
        var free = stage.AllProps!.Where(prop => IsLying(prop) && Spot(prop).IsReachable).ToLookup(prop => prop.PropType);
        return free.Where(kind => InGameSlotController.Triple - rack[kind.Key].Count() <= Math.Min(room, kind.Count()))
            .OrderByDescending(kind => rack[kind.Key].Count()).ThenByDescending(kind => kind.First().IsMissionProp).ThenByDescending(kind => kind.Count())
            .FirstOrDefault()?.First();
    }

    /// <summary>The card to put away, what is lit, or the words to read on from.</summary>
    static Target? Taught(InGameContext stage)
    {
        if (PopupManager.IsOpened(ePopupType.TUTORIAL_ORDER)) return Targets.Find($"{nameof(PopupTutorialOrder)}.{nameof(PopupTutorialOrder.continueButton)}");
        if (Array.Find(stage.InGameUI.boosterNodes, node => node.Object.Layer == lit) is { } booster) return StageDump.SpotOn(booster);
        bool isAnyGood = stage.Tutorial.Current == InGameTutorial.TutorialType.Booster_Spring;
        return stage.AllProps!.Find(prop => IsLying(prop) && (isAnyGood || prop.Object.Layer == lit)) is { } toy
            ? Spot(toy) : Targets.Find($"{nameof(InGameTutorial)}.{nameof(InGameTutorial.OnClickContinue)}");
    }

    static bool IsLying(InGameNormalProp prop) => prop.IsInField && prop.IsIdle;

    static Target Spot(InGameNormalProp toy) => StageDump.SpotOn(toy, Env.Current!.MainCamera);
}
