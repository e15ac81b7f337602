using Dunnick.InGame.UI;
using Engine;

namespace Dunnick.HoleBattle;

// The windows at the end of a battle.
abstract partial class BattleControllerBase
{
    protected async Task ShowBanner(PopupBattleEnd.eType type, float seconds)
    {
        if (await PopupManager.Show(ePopupType.BATTLE_END) is not PopupBattleEnd banner) return;
        banner.SetType(type);
        await Wait.Seconds(seconds, Life);
        banner.Hide();
        await PopupManager.Closed(ePopupType.BATTLE_END, Life);
    }

    /// <summary>Without its window the player would be stuck here.</summary>
    protected async Task ShowCleared()
    {
        if (await PopupManager.Show(ePopupType.BATTLE_CLEAR) is PopupBattleClear_Dunnick popup) popup.SetData(this);
        else InGameManager.Inst.Leave();
    }

    /// <inheritdoc cref="ShowCleared"/>
    protected async Task ShowFailed()
    {
        var reason = Timer.LeftTime <= 0 ? eFailType.TIMEOUT : eFailType.BOMB;
        if (await PopupManager.Show(ePopupType.BATTLE_FAIL) is PopupBattleFail popup) popup.SetDunnickData(reason, this, Continue);
        else InGameManager.Inst.Leave();
    }

    /// <summary>A number over the rim, larger for more.</summary>
    protected void ShowNumber(PropBehaviour prop, string text, int worth)
    {
        var hole = Hole.Transform.Position;
        float x = Math.Clamp(prop.Transform.Position.X, hole.X - Hole.Radius, hole.X + Hole.Radius);
        DamageTextManager.CreateDamageText(
            eDamageTextType.NORMAL, text, new(x, hole.Y, hole.Z + 1.1f * Hole.Radius), scale: MathF.Min(worth * .07f + 1, 2.4f));
    }
}
