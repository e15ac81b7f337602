using Content.Effects;
using Content.Interface;
using Dunnick.Common;
using Engine;

namespace Dunnick.InGame.UI;

public sealed partial class PopupBattleClear_Dunnick
{
    readonly OneAtATime answer = new();
    bool isAnimationRunning;
    int landed;

    public void SetData(IBattle battle)
    {
        landed = 0;
        int stars = battle.Stars, left = (int)battle.LimitTime;
        (LogoPanel.Active, buttons.Active) = (false, false);
        starAnimator.Play("Awaiting");
        SoundManager.StopBGM();
        SoundManager.PlayBGM("bgm_clear");
        SoundManager.PlaySFX("sfx_ingame_clear");
        praiseText.Text = $"Clear_Text_Star_{stars}".Localize();
        resultIcon.Picture.Art = ArtCatalogue.Find(battle.IsForGold ? "Item_Gold" : "Icon_Clock");
        resultText.Text = battle.IsForGold ? $"{battle.BonusGold}" : $"{left / 60:00}:{left % 60:00}";
        Celebrate(stars).RunAlone();
    }

    /// <summary>The title, then star after star, then the way on.</summary>
    async Task Celebrate(int stars)
    {
        InterfaceEffects.Confetti.PlayOver((Widget)Object);
        LogoPanel.Active = true;
        await Movement();
        SoundManager.PlaySFX($"sfx_ingame_clear_star_{stars}");
        starAnimator.Play($"LevelClear_Star{stars}");
        await Movement();
        PopUpPart(buttons);
    }

    /// <summary>Ends with what has just begun to move.</summary>
    async Task Movement()
    {
        isAnimationRunning = true;
        await Wait.While(() => isAnimationRunning, Life);
    }

    void OnFrameAnimationEvent(string eventName)
    {
        if (eventName == "AnimationEnd") isAnimationRunning = false;
        if (eventName != "HardHaptic") return;
        HapticPatternsHelper.PlayHardHaptic();
        InterfaceEffects.StarLanding.PlayOver((Widget)starPanel.Find($"Sky/Star_{landed++}")!);
    }

    void OnClickContinue() => answer.Run(async () =>
    {
        await LiveEvents.BeforeLeaving();
        AdNetworkManager.TryShowInterstitialAd("StageExit");
        Facade.LobbyInitLevelBox = Facade.IsPrevClearGame; // a win that nobody has counted fills no chest
        Facade.stage = PDManager.Data.Stage.NextStage;
        IBattle.Running?.EndScene();
    });
}
