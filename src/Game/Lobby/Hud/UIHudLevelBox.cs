using System.Numerics;
using Engine;

public sealed partial class UIHudLevelBox
{
    const float HopSeconds = .6f, HopHeight = .5f, Bump = 1.2f;

    public override bool IsNeedSequence() => Facade.LobbyInitLevelBox;

    /// <summary>The level just won goes into the chest, which shows its star only then.</summary>
    public override async Task ShowRewardSequence(CancellationToken visit)
    {
        if (!IsNeedSequence()) return;
        var (from, to) = (star.Transform.Position, chest.Transform.Position);
        goGain.Transform.Position = from;
        goGain.Active = true;
        await goGain.Transform.JumpTo(to, Vector3.Distance(from, to) * HopHeight, 1, HopSeconds);
        goGain.Active = Facade.LobbyInitLevelBox = false;
        UpdateHud();
        await new Sequence(chest).Append(chest.Transform.ScaleTo(Bump, .1f)).Append(chest.Transform.ScaleTo(1, .2f).Ease(Ease.OutBack));
    }

    void UpdateHud()
    {
        int count = LevelChest.Count - (Facade.LobbyInitLevelBox ? 1 : 0), need = LevelChest.Need;
        text.Text = $"{count}/{need}";
        gauge.Fill = Math.Clamp(min + (max - min) * count / need, 0, 1);
    }

    protected override void OnEnable()
    {
        goGain.Active = false;
        LevelChest.Opened.Add(UpdateHud, Life);
        UpdateHud();
    }

    void OnClick() => PopupManager.Show(ePopupType.LEVEL_BOX).RunAlone();
}
