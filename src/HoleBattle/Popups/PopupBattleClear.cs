/*
 * Fills the victory popup and leads on from it. SetData keeps the result and calls UpdateView,
 * which writes the texts, decides which parts are seen and starts their entrance; ShowPack sets
 * the gauge and, for a newly cleared stage, leaves the last step to Advance. OnClickContinue shows
 * a pack unlock if one is due, waits until it is closed and only then leaves the battle.
 */
using Content.Effects;
using Content.Interface;
using Engine;
using Vov;

namespace Dunnick.HoleBattle;

/// <param name="leftTime">Whole seconds.</param>
readonly record struct PopupBattleClearData(int starCount, int leftTime);

sealed partial class PopupBattleClear
{
    const float PackMoves = .5f, PackIsFull = .3f;

    readonly OneAtATime answer = new();
    PopupBattleClearData _data;

    static PlayerStage Record => PDManager.Data.Stage;

    public void SetData(PopupBattleClearData data)
    {
        _data = data;
        UpdateView();
    }

    void UpdateView()
    {
        SoundManager.PlayBGM("bgm_clear");
        SoundManager.PlaySFX($"sfx_ingame_clear_star_{_data.starCount}");
        sky.Land(_data.starCount);
        InterfaceEffects.Confetti.PlayOver((Widget)Object);
        // Minutes and two-digit seconds: 75 gives 1:15, and 5 gives 0:05.
        txtTime.Text = $"{_data.leftTime / 60}:{_data.leftTime % 60:D2}";
        if (InGameManager.Battle is BonusGoldBattleController battle) // it lasts until no time is left
            (imgResult.Picture.Art, txtTime.Text) = (ArtCatalogue.Find("Item_Gold"), $"{battle.BonusGold}");
        goWinningStreak.Active = Facade.stage >= SpecCall.Option(eOption.LOCK_STAGE_WINNING_STREAK);
        goWinningStreak.UpdateView();
        goRabbit.Active = !goWinningStreak.Active; // cheers for those who have no streaks yet
        ShowPack();
        // Comes after every Active is settled, since hidden parts take no step. The first visible
        // part waits one step, the second two.
        float delay = 0;
        foreach (var part in panel)
            if (part.Active) PopUpPart(part, delay += Kit.ContentStep);
    }

    void ShowPack()
    {
        var pack = Facade.Spec.TStageTheme.GetByStage(Record.ClearedStage);
        // Also false when there is no pack for the stage, since null doesn't match the pattern.
        goPack.Active = pack is { coming_soon: not 1 };
        if (!goPack.Active) return;
        imgPack.Picture.Art = ArtCatalogue.Find($"UI_Pack_{pack!.theme}");
        txtPack.Text = $"PropTheme_{pack.theme}".Localize();
        // Both ends count: in a pack of stages 11 to 20, clearing 13 gives done = 3 and size = 10.
        // If that is new, the gauge starts at 2 and Advance takes it to 3; a replay shows 3 at
        // once.
        int done = Record.ClearedStage + 1 - pack.stage_start, size = pack.stage_end - pack.stage_start + 1;
        bool isNew = Facade.IsPrevClearGame && Record.HasAdvanced;
        // Off before the first value, so that the gauge doesn't glide to where it should start.
        sliderPack.SetTween(false);
        sliderPack.SetValue(isNew ? done - 1 : done, size);
        if (isNew) Advance(done, size).RunAlone();
    }

    async Task Advance(int done, int size)
    {
        await Wait.RealSeconds(PackMoves, Life);
        sliderPack.SetTween(true);
        sliderPack.SetValue(done, size);
        if (done < size)
        {
            animPack.SetTrigger("Progress");
            return;
        }
        // The gauge takes 0.5 to fill, so the tick sets out 0.3 into it and settles 0.5 later,
        // when the gauge is full.
        await Wait.RealSeconds(PackIsFull, Life);
        animPack.SetTrigger("Clear");
        SoundManager.PlaySFX("sfx_unlock_pack");
    }

    void OnStarAnimationEvent(string key) => FeedBackManager.HapticClick();

    void OnClickContinue() => answer.Run(async () =>
    {
        if (PopupPackUnlock.IsDue)
        {
            await PopupManager.Show<PopupPackUnlock>();
            var result = (Popup)Object;
            foreach (var part in result) part.Active = part == result.Veil; // the rest would shine through the pack's own stage
            await PopupManager.Closed(ePopupType.PACK_UNLOCK, Life);
        }
        // Needs a battle that is still there; without one the call throws.
        await ((IBattle)InGameManager.Battle!).LeaveCleared();
    });
}
