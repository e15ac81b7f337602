using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

// What the hole has swallowed flies to where it is counted.
sealed partial class InGameUI
{
    static readonly DroppedItemManager.Batch
        toGoal = new() { Motion = eDroppedMotionType.GUIDE, StartScale = 1.2f, EndScale = .7f, ShowDelay = .2f, MoveDuration = .9f },
        toClock = new() { Motion = eDroppedMotionType.GUIDE, Trail = eDroppedTrailType.TIME, StartScale = 1.5f, EndScale = 1.5f, ShowDelay = .4f, MoveDuration = .7f },
        toGold = new() { Motion = eDroppedMotionType.GUIDE, StartScale = 1, EndScale = .8f, ShowDelay = .1f, MoveDuration = .5f },
        toCounter = new() { Motion = eDroppedMotionType.SWING, StartScale = .4f, EndScale = 1.3f, MoveDuration = .6f };

    /// <summary>A toy that was asked for; its card shows how many are left when it arrives.</summary>
    /// <param name="onDone">The last one has arrived.</param>
    public void CollectGoal(PropMissionProgress mission, Hole hole, Action<UISlotBattleMission> onDone)
    {
        if (missions?.Slots.FirstOrDefault(slot => slot.Data == mission) is not { } card) return;
        int left = mission.Left;
        bool isLeft = missions.Slots.ToList().IndexOf(card) < 3;
        LeaveHole(hole, (isLeft ? -.7f : .7f) * hole.Radius, .3f * hole.Radius);
        DroppedItemManager.CreateRaw(ToyBox.IconOf(mission.PropId), toGoal, hole.TrAnchorDroppedItem, card.Icon, () =>
        {
            if (card.IsGone) return;
            bool isNew = card.SetAmount(left);
            card.PlayFx();
            if (left == 0) onDone(card);
            else if (isNew) card.PlayCollect();
        });
    }

    public void RemoveGoal(UISlotBattleMission card) => missions?.RemoveSlot(card);

    /// <summary>The first mission that pays a fever star.</summary>
    public UISlotBattleMission? BoostGoal => missions?.Slots.FirstOrDefault(slot => slot.Data.IsBoost);

    /// <summary>Something that is collected besides; its counter shows the new number when it arrives.</summary>
    public void Collect(string propId, int amount, Hole hole)
    {
        if (missions?.TryAddSubMission(propId) is not { } counter) return;
        LeaveHole(hole, 0, hole.Radius);
        DroppedItemManager.CreateRaw(ToyBox.IconOf(propId), toCounter, hole.TrAnchorDroppedItem, counter.Icon, () =>
        {
            if (counter.IsGone) return;
            counter.SetAmount(amount);
            SoundManager.PlaySFX("sfx_get_special_prop");
        });
    }

    /// <summary>Without totals a counter appears with the first of its kind.</summary>
    public void SetTotal(string propId, int total)
    {
        if (UISlotBattleSubMission.ShowsTotal) missions?.TryAddSubMission(propId).SetTotalAmount(total);
    }

    public void CollectGold(int gold, Hole hole, Action onArrival)
    {
        if (this.gold is not { } top) return;
        DroppedItemManager.CreateRaw(eItem.GOLD, toGold, hole.TrAnchorDroppedItem, top.TrGold, () =>
        {
            if (top.IsGone) return;
            SoundManager.PlaySFX("sfx_stage_clear_gold_end");
            top.UpdateText(gold);
            onArrival();
        });
    }

    public void ShowAddedTime(int seconds, Hole hole)
    {
        if (timer is not { } clock) return;
        clock.Expect(seconds);
        LeaveHole(hole, 0, 0);
        DroppedItemManager.CreateRaw((Art?)null, toClock, hole.TrAnchorDroppedItem, clock.TrTimer, () => clock.OrNull()?.ShowAdded(seconds));
    }

    /// <summary>Where the next thing comes out: beside the middle, and somewhere around there.</summary>
    static void LeaveHole(Hole hole, float side, float around)
    {
        var off = Dice.InDisc() * around;
        hole.TrAnchorDroppedItem.Position = hole.Transform.Position + new Vector3(side + off.X, 0, off.Y);
    }
}
