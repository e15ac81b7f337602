using Engine;
using Zanth.Module;
using Zanth.Utils;

namespace Dunnick.HoleBattle;

// The battle, as its pause, its results and the server see it.
abstract partial class BattleControllerBase : IBattle
{
    public BattleDataBase BattleData { get; private set; } = BattleDataBase.None;
    public bool IsInfHeart { get; private set; }

    /// <summary>While a window is open, nothing falls and no time passes.</summary>
    public bool IsGamePaused
    {
        get;
        set => TimeSystem.Inst.SetTimeScale(eTimeScale.PAUSE, (field = value) ? 0 : 1);
    }

    /// <summary>By the share of the time that is left.</summary>
    public virtual int Stars => Utils.GetLevelStarCount(Timer.LeftTime, LevelData.time);

    Difficulty IBattle.Difficulty => LevelData.difficulty switch
    {
        eDifficulty.HARD => Difficulty.Hard,
        eDifficulty.SUPER_HARD => Difficulty.VeryHard,
        _ => Difficulty.Normal,
    };
    float IBattle.LimitTime => Timer.LeftTime;
    int IBattle.TicketGatheredCount => MileStonePoint;
    PropType IBattle.Ticket => LiveEvents.Ticket;
    bool IBattle.HasRack => false;
    bool IBattle.BeginsAgain => false;

    Widget IBattle.BuildClearPopup() => PopupBattleClear.Build();
    void IBattle.EndScene() => InGameManager.Inst.Leave();
    void IBattle.RestartScene() => InGameManager.Inst.ReloadBattle();
}
