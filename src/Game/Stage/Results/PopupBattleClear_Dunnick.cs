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
        (LogoPanel.Active, starPanel.Active, buttons.Active) = (false, false, false);
        SoundManager.StopBGM();
        SoundManager.PlayBGM("bgm_clear");
        SoundManager.PlaySFX("sfx_ingame_clear");
        praiseText.Text = $"Clear_Text_Star_{stars}".Localize();
        remainTimeText.Text = $"{left / 60:00}:{left % 60:00}";
        Celebrate(stars).RunAlone();
    }

    /// <summary>The title, then star after star, then the way on.</summary>
    async Task Celebrate(int stars)
    {
        InterfaceEffects.Confetti.PlayOver((Widget)Object);
        await Play(LogoPanel);
        SoundManager.PlaySFX($"sfx_ingame_clear_star_{stars}");
        await Play(starPanel, $"LevelClear_Star{stars}");
        PopIn(buttons);
    }

    static void PopIn(Widget part)
    {
        part.Active = true;
        part.Transform.LocalScale = new(Kit.ContentFrom);
        part.Transform.ScaleTo(1, Kit.ContentIn).Ease(Ease.OutBack).Real();
    }

    /// <summary>Shows a panel until its movement has ended.</summary>
    async Task Play(Widget panel, string? state = null)
    {
        isAnimationRunning = true;
        panel.Active = true;
        if (state != null) starAnimator.Play(state);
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
        Hide();
        Facade.stage = PDManager.Data.Stage.NextStage;
        IBattle.Running?.EndScene();
    });
}
