using Content.Interface;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>The banner at the end of a battle.</summary>
sealed class PopupBattleEnd : PopupBase
{
    public enum eType { CLEAR = 0, FAIL = 1 }

    SceneObject goClear = null!, goFail = null!;

    [PopupTemplate(ePopupType.BATTLE_END)]
    static SceneObject Make()
    {
        var popup = new PopupBattleEnd { closeByEscapeType = ePopupEscapeType.BLOCK_ESCAPE, isSilent = true };
        return new Popup("PopupBattleEnd")
        {
            popup,
            (popup.goClear = new Ribbon(Tone.Green, At.Centre(1000, 212, y: 160), "Clear_Title".Localize())),
            (popup.goFail = new Ribbon(Tone.Red, At.Centre(1000, 212, y: 160), "Ingame_Fail_Title".Localize())),
        };
    }

    public void SetType(eType type)
    {
        (goClear.Active, goFail.Active) = (type == eType.CLEAR, type == eType.FAIL);
        SoundManager.StopAll();
        SoundManager.PlaySFX(type == eType.CLEAR ? "sfx_stage_clear" : "sfx_stage_fail");
    }
}
