using Content.Effects;
using Content.Icons;
using Content.Interface;
using Engine;

public sealed partial class PopupPackUnlock
{
    /// <summary>Shows the pack that the player has just come to the end of.</summary>
    public override void Show()
    {
        base.Show();
        if (Facade.Spec.TStageTheme.GetByStage(PDManager.Data.Stage.ClearedStage) is { } finished) SetData(finished);
    }

    public void SetData(TStageTheme spec)
    {
        foreach (var (i, toy) in toys.Index()) toy.Art = ArtCatalogue.Find(StillLifes.ToyOf($"{spec.theme}", i));
        txtTitle.Text = "PopupPackUnlock_Title".Localize($"PropTheme_{spec.theme}".Localize());
        // Only announced, the next pack has nothing to play yet.
        txtNext.Text = Facade.Spec.TStageTheme.GetByStage(spec.stage_end + 1) is { coming_soon: 1 } next
            ? $"{"Pack_ComingSoon".Localize()}\n{$"PropTheme_{next.theme}".Localize()}"
            : "PackUnlock_Desc".Localize();
        InterfaceEffects.Confetti.PlayOver((Widget)Object);
        SoundManager.PlaySFX("sfx_popup_unlock");
    }
}
