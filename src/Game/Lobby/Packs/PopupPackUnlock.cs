using Content.Effects;
using Content.Icons;
using Content.Interface;
using Engine;

public sealed partial class PopupPackUnlock
{
    /// <summary>The last stage of the pack that was announced last.</summary>
    static int announced;

    static PopupPackUnlock() => StaticState.OnReset(() => announced = 0);

    /// <summary>The last win has brought the player to the end of a pack, and he hasn't been told.</summary>
    public static bool IsDue =>
        Facade.IsPrevClearGame && PDManager.Data.Stage.HasAdvanced && Pack?.stage_end == PDManager.Data.Stage.ClearedStage && announced != Pack.stage_end;

    static TStageTheme? Pack => Facade.Spec.TStageTheme.GetByStage(PDManager.Data.Stage.ClearedStage);

    /// <summary>Shows the pack that the player has just come to the end of.</summary>
    public override void Show()
    {
        base.Show();
        if (Pack is { } finished) SetData(finished);
    }

    public void SetData(TStageTheme spec)
    {
        announced = spec.stage_end;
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
