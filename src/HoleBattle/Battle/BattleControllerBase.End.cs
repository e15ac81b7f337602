using Dunnick.InGame.UI;
using Engine;
using KR315.gRPC.Velmo;

namespace Dunnick.HoleBattle;

// How a battle ends, and the windows that say so.
abstract partial class BattleControllerBase
{
    const float SecondChance = 1.5f, CheerSeconds = 1, WonSeconds = 3, LostSeconds = 1.5f;

    public void Victory()
    {
        if (IsVictory) return;
        IsVictory = true;
        SetFlow(eBattleFlow.END);
        Win().RunAlone();
    }

    public void Fail()
    {
        if (Flow == eBattleFlow.END) return;
        SetFlow(eBattleFlow.END);
        Lose().RunAlone();
    }

    public virtual void TimeOut() => Fail();

    /// <summary>
    /// Whoever starts the program may try any level, but the server counts no win beyond the player's next stage. Noted here alone, it would
    /// leave the player at a stage whose wins are refused for ever.
    /// </summary>
    static bool IsAhead => GrpcManager.Instance.MainStage != null && Facade.stage > PDManager.Data.Stage.NextStage;

    async Task Win()
    {
        var report = IsAhead ? Task.CompletedTask : BattleData.ClearStage();
        await Wait.Seconds(CheerSeconds, Life);
        await ShowBanner(PopupBattleEnd.eType.CLEAR, WonSeconds);
        await report;
        await ShowCleared();
    }

    /// <summary>What is falling already may still win the stage.</summary>
    async Task Lose()
    {
        IsFailWait = true;
        await Wait.Seconds(SecondChance, Life);
        IsFailWait = false;
        if (IsVictory) return;
        await ShowBanner(PopupBattleEnd.eType.FAIL, LostSeconds);
        InGameManager.PlayMusic(); // the banner has silenced it
        await ShowFailed();
    }

    async Task ShowBanner(PopupBattleEnd.eType type, float seconds)
    {
        if (await PopupManager.Show<PopupBattleEnd>() is not { } banner) return;
        banner.SetType(type);
        await Wait.Seconds(seconds, Life);
        banner.Hide();
        await PopupManager.Closed(ePopupType.BATTLE_END, Life);
    }

    /// <summary>Without its window the player would be stuck here.</summary>
    async Task ShowCleared()
    {
        if (await PopupManager.Show(ePopupType.BATTLE_CLEAR) is PopupBattleClear popup) popup.SetData(new(Stars, (int)MathF.Ceiling(Timer.LeftTime)));
        else InGameManager.Inst.Leave();
    }

    /// <inheritdoc cref="ShowCleared"/>
    protected virtual async Task ShowFailed()
    {
        var reason = Timer.LeftTime <= 0 ? eFailType.TIMEOUT : eFailType.BOMB;
        if (await PopupManager.Show<PopupBattleFail>() is { } popup) popup.SetDunnickData(reason, this, Continue);
        else InGameManager.Inst.Leave();
    }
}
