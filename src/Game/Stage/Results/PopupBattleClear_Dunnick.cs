using Content.Effects;
using Content.Interface;
using Dunnick.Common;
using Engine;

namespace Dunnick.InGame.UI;

public sealed partial class PopupBattleClear_Dunnick
{
    readonly OneAtATime answer = new();
    bool isAnimationRunning;

    public void SetData(IBattle battle)
    {
        int stars = battle.Stars, left = (int)battle.LimitTime;
        (LogoPanel.Active, buttons.Active) = (false, false);
        starAnimator.Play("Awaiting");
        sky.Await();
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
        LogoPanel.Active = true;
        await Movement();
        SoundManager.PlaySFX($"sfx_ingame_clear_star_{stars}");
        starAnimator.Play($"LevelClear_Star{stars}");
        sky.Land(stars);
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
        if (eventName == "HardHaptic") HapticPatternsHelper.PlayHardHaptic();
    }

    void OnClickContinue() => answer.Run(IBattle.Running!.LeaveCleared);
}
