using Content.Interface;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>The gold of a bonus battle, which counts up.</summary>
sealed class UIBonusGoldBattleTop : Component
{
    const float CountSeconds = .5f;

    Label txtGold = null!;
    float shown;

    /// <summary>Where coins fly to.</summary>
    public UIRect TrGold { get; private set; } = null!;

    public static Widget Build(out UIBonusGoldBattleTop top)
    {
        var self = top = new();
        var icon = new Drawn("Item_Gold", At.Left(140, 140, -56));
        self.TrGold = icon.Rect;
        var counter = new Drawn(Meters.Counter, At.Top(380, 96, y: 170, x: 20));
        counter.Add(self);
        counter.Add(icon);
        counter.Add(new Words(out self.txtGold, Kit.Count.At(60), counter.Inside));
        self.txtGold.Text = "0";
        return counter;
    }

    public void UpdateText(int gold)
    {
        Tweens.StopAll(this);
        Tween.Value(this, () => shown, now => txtGold.Text = $"{(int)(shown = now)}", gold, CountSeconds);
    }
}
