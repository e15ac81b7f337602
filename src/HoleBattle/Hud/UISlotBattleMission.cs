using Content.Effects;
using Content.Interface;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>A kind of toy that is asked for, and how many are left. A golden one pays a fever star.</summary>
sealed class UISlotBattleMission : Component
{
    public const float Width = 138, Height = 144;
    const float GoldSeconds = .5f;

    readonly ParticleSystem[] fx = InterfaceEffects.MissionCollect.Systems(playsAtOnce: false);
    long _curAmount;
    Label count = null!;
    SceneObject plain = null!, golden = null!, badge = null!, done = null!;

    public PropMissionProgress Data { get; private init; } = null!;

    /// <summary>Where swallowed toys fly to.</summary>
    public UIRect Icon { get; private set; } = null!;

    public static UISlotBattleMission Build(PropMissionProgress data)
    {
        var self = new UISlotBattleMission { Data = data, _curAmount = data.NeedAmount };
        var icon = new Widget(At.Centre(112, 112, y: 6), "Icon") { new Image(ToyBox.IconOf(data.PropId), catchesTouches: false) };
        self.Icon = icon.Rect;
        _ = new Widget(At.Group(Width, Height), $"Goal_{data.PropId}")
        {
            self,
            (self.plain = new Drawn(Cells.Name(Tone.Cream), At.Fill())),
            (self.golden = new Drawn(Cells.Name(Tone.Yellow), At.Fill()) { new Drawn("Icon_Star", At.TopLeft(58, 58, -14, -16)) }),
            icon,
            new Widget(At.Fill(), "Collected").With(self.fx),
            (self.badge = new Drawn(Meters.Badge(Tone.Violet), At.BottomRight(66, 56, -10, -8)) { new Words(out self.count, Kit.Count.At(34), At.Fill()) }),
            (self.done = new Drawn(Cells.Ticked, At.BottomRight(62, 62, -10, -8))),
        };
        (self.golden.Active, self.done.Active) = (false, false);
        self.count.Text = $"{data.NeedAmount}";
        return self;
    }

    /// <summary>False when more is left than it shows already: an icon that has flown for longer.</summary>
    public bool SetAmount(long amount)
    {
        if (amount > _curAmount) return false;
        _curAmount = amount;
        count.Text = $"{amount}";
        (badge.Active, done.Active) = (amount > 0, amount == 0);
        if (amount == 0) SoundManager.PlaySFX("sfx_obj_clear");
        return true;
    }

    /// <summary>Sparkles, for a toy that arrives. When many arrive at once, nothing would be seen if each began anew.</summary>
    public void PlayFx()
    {
        if (fx[0].Count == 0) fx[0].Restart();
    }

    public void PlayCollect() => Transform.TweenBounceObject(1.14f, .2f);

    public void ChangeToGold()
    {
        golden.Active = true;
        golden.Transform.LocalScale = default;
        golden.Transform.ScaleTo(1, GoldSeconds).Ease(Ease.OutBack).Then(() => plain.Active = false);
    }
}
