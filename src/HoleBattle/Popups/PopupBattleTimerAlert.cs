using Content.Interface;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>Tells how little time is left, and goes by itself. It takes no touch: the player steers on.</summary>
sealed class PopupBattleTimerAlert : PopupBase
{
    const float Stays = .8f;

    Label txtTime = null!;

    [PopupTemplate(ePopupType.BATTLE_TIME_ALERT)]
    static SceneObject Make()
    {
        var popup = new PopupBattleTimerAlert { closeByEscapeType = ePopupEscapeType.IGNORE, isSilent = true };
        return new Widget(At.Fill(), "PopupBattleTimeAlert")
        {
            popup, new Canvas { TakesTouches = false }, new Words(out popup.txtTime, Kit.Title.On(Tone.Red).At(150), At.Centre(900, 200, y: 420)),
        };
    }

    public override void Show()
    {
        base.Show();
        txtTime.Text = $"{(int)(InGameManager.Battle?.Timer.LeftTime ?? 0)}";
        SoundManager.PlaySFX("sfx_alert");
        new Tween(this, Stays, null, null).Then(Hide);
    }
}
