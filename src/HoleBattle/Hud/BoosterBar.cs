using Content.Interface;
using Dunnick.InGame.UI;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>The player's four boosters, two on each side of the stick. Here they are abilities of the hole.</summary>
sealed class BoosterBar : Component
{
    const float Width = 166, Height = 156, Gap = 14, Margin = 26, Low = 54;

    /// <summary>One sees the town through what is of no use yet.</summary>
    const float Locked = .6f;

    static readonly (eItem Item, eSpecialBoost Boost, string Icon)[] kinds =
    [
        (eItem.ITEM_SMALLIZE, eSpecialBoost.SMALLIZE, "Hole_ShrinkRay"), (eItem.ITEM_NAVIGATION, eSpecialBoost.NAVIGATION, "Hole_Magnifier"),
        (eItem.ITEM_STOPWATCH, eSpecialBoost.STOPWATCH, "Hole_StopWatch"), (eItem.ITEM_SPEEDUP, eSpecialBoost.SPEEDUP, "Hole_Turbo"),
    ];

    readonly List<(UISlotBattleItem Slot, eSpecialBoost Boost, Gauge Left)> slots = [];
    readonly OneAtATime use = new();

    public IEnumerable<UISlotBattleItem> Slots => slots.Select(one => one.Slot);

    public static string IconOf(eItem booster) => LookOf(booster)!.Value.Icon;

    /// <summary>Nothing for other items.</summary>
    public static (string NameKey, string Icon)? LookOf(eItem item) =>
        Array.Find(kinds, kind => kind.Item == item) is { Icon: { } icon, Boost: var boost } ? ($"ContentIntroduce_{boost}", icon) : null;

    public static Widget Build()
    {
        var bar = new BoosterBar();
        var whole = new Widget(At.Fill(), "Boosters") { bar };
        for (int i = 0; i < kinds.Length; i++) whole.Add(bar.Slot(i));
        return whole;
    }

    Widget Slot(int number)
    {
        var (_, boost, icon) = kinds[number];
        var slot = new UISlotBattleItem();
        var left = new Gauge(Tone.Yellow, At.Top(140, 30, -20)) { Active = false };
        slots.Add((slot, boost, left));
        return new Widget(PlaceOf(number), icon)
        {
            slot, new UCButton(() => OnClick(slot, boost)),
            (slot.goActive = new Drawn(Buttons.Name(Tone.Blue), At.Fill(), catchesTouches: true) { new Drawn(icon, At.Centre(122, 122, y: 6)) }),
            (slot.goLock = new Drawn(Buttons.Name(Tone.Grey), At.Fill(), catchesTouches: true)
            {
                new CanvasGroup { Alpha = Locked },
                new Drawn("Icon_Padlock", At.Centre(90, 90, y: 20)), new Words(out slot.txtLock, Kit.Count.On(Tone.Grey).At(32), At.Bottom(Width - 20, 44, 22)),
            }),
            (slot.goTutorial = new Drawn(Cells.Spotlight, At.Fill(-8, -8, -8, -8)) { Active = false }),
            (slot.goAmount = new Badge(Tone.Violet, out slot.txtAmount, At.Bottom(78, 54, -20))),
            (slot.goAdd = new PlusMark(At.Bottom(66, 66, -24))),
            (slot.goFree = new Badge(Tone.Green, At.Bottom(160, 54, -20), "Common_Free".Localize())),
            left,
        };
    }

    static At PlaceOf(int number)
    {
        const float step = Width + Gap;
        return number < 2 ? At.BottomLeft(Width, Height, Margin + number * step, Low) : At.BottomRight(Width, Height, Margin + (3 - number) * step, Low);
    }

    protected override void OnStart()
    {
        UIBattleItem.IsLock = false;
        for (int i = 0; i < slots.Count; i++)
        {
            var (slot, boost, _) = slots[i];
            slot.Init(kinds[i].Item, Life);
            slot.OnClicked.Add(() => BattleSpecialAbilityManager.Inst.ApplySpeicialBoost(boost), Life);
        }
    }

    /// <summary>Frames a slot for as long as the bar stands.</summary>
    public UISlotBattleItem Highlight(eItem booster)
    {
        var slot = Slots.First(one => one.Type == booster);
        slot.SetTutorialActive(true);
        return slot;
    }

    /// <summary>A second one would only replace the first: it isn't used up while that lasts.</summary>
    void OnClick(UISlotBattleItem slot, eSpecialBoost boost)
    {
        if (slot.IsLock || BattleSpecialAbilityManager.Inst.AbilityOf(boost).IsRunning) return;
        if (InGameManager.Battle is { Flow: eBattleFlow.BATTLE }) use.Run(slot.OnClick);
    }

    protected override void OnLateUpdate()
    {
        foreach (var (_, boost, left) in slots)
        {
            var timer = BattleSpecialAbilityManager.Inst.AbilityOf(boost).Timer;
            left.Active = !timer.IsDone;
            if (left.Active) left.Share = 1 - timer.Progress;
        }
    }

    protected override void OnDestroy()
    {
        foreach (var (item, _, _) in kinds) UIBattleItem.Count(item, _ => 0); // a bar can end before its slots are ready
    }
}
