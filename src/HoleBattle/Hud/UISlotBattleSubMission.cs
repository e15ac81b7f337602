using Content.Interface;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>Counts swallowed coins, cans and the like.</summary>
sealed class UISlotBattleSubMission : Component
{
    const float Pop = .5f;

    long _curAmount, _totalAmount;
    Label count = null!;

    public string PropId { get; private init; } = "";

    /// <summary>Where they fly to.</summary>
    public UIRect Icon { get; private set; } = null!;

    public static bool ShowsTotal => SpecCall.Option(eOption.SUBMISSION_SHOW_TOTAL_COUNT) > 0;

    public static UISlotBattleSubMission Build(string propId)
    {
        var self = new UISlotBattleSubMission { PropId = propId };
        var icon = new Widget(At.Left(66, 66, -10), "Icon") { new Image(ToyBox.IconOf(propId), catchesTouches: false) }.WithGlints();
        self.Icon = icon.Rect;
        var pill = new Drawn(Meters.Note, At.Group(190, 54)) { Name = $"Counter_{propId}" };
        pill.Add(self);
        pill.Add(icon);
        pill.Add(new Words(out self.count, Kit.Count.At(32), At.Fill(52, 0, 12, 2)));
        pill.Transform.LocalScale = default;
        pill.Transform.ScaleTo(1, Pop).Ease(Ease.OutBack);
        self.SetAmount(0);
        return self;
    }

    public void SetAmount(long amount)
    {
        _curAmount = amount;
        count.Text = ShowsTotal && _totalAmount > 0 ? $"{amount}/{_totalAmount}" : $"{amount}";
    }

    public void SetTotalAmount(long total)
    {
        _totalAmount = total;
        SetAmount(_curAmount);
    }
}
