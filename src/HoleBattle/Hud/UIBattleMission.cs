using Engine;

namespace Dunnick.HoleBattle;

/// <summary>What is asked for in a row above, what is collected besides in a column at the side.</summary>
sealed class UIBattleMission : Component
{
    const float Gap = 20, Leaving = .4f;

    readonly List<UISlotBattleMission> _slots = [];
    readonly List<UISlotBattleSubMission> _subSlots = [];
    Widget goals = null!, counters = null!;

    public IReadOnlyList<UISlotBattleMission> Slots => _slots;
    public IReadOnlyList<UISlotBattleSubMission> SubSlots => _subSlots;

    public static Widget Build(IEnumerable<PropMissionProgress> missions, out UIBattleMission board)
    {
        var self = board = new();
        self.goals = new Widget(At.Top(1040, UISlotBattleMission.Height, y: 156), "Goals") { new Row(Gap) };
        self.counters = new Widget(At.TopLeft(210, 300, 26, 324), "Counters") { new Column(12) { Align = 0 } };
        foreach (var mission in missions)
        {
            var slot = UISlotBattleMission.Build(mission);
            self._slots.Add(slot);
            self.goals.Add(slot.Object);
        }
        return new Widget(At.Fill(), "Missions") { self, self.goals, self.counters };
    }

    /// <summary>The counter of a kind, which appears when it is first asked for.</summary>
    public UISlotBattleSubMission TryAddSubMission(string propId)
    {
        if (_subSlots.Find(slot => slot.PropId == propId) is { } known) return known;
        var made = UISlotBattleSubMission.Build(propId);
        _subSlots.Add(made);
        counters.Add(made.Object);
        return made;
    }

    /// <summary>A finished mission makes room.</summary>
    public void RemoveSlot(UISlotBattleMission slot)
    {
        _slots.Remove(slot);
        slot.Transform.ScaleTo(0, Leaving).Ease(Ease.InBack).Delay(Leaving).Then(slot.Object.Destroy);
    }
}
