using Dunnick.InGame;
using Engine;

/// <summary>What is being played, as its pause and its results see it, whatever the rules are.</summary>
public interface IBattle
{
    static IBattle() => StaticState.OnReset(() => Running = null, outlivesRestart: true);

    /// <summary>Set from the moment the player is in until the result has been left.</summary>
    static IBattle? Running { get; set; }

    BattleDataBase BattleData { get; }
    Difficulty Difficulty { get; }

    /// <summary>A window has stopped it.</summary>
    bool IsGamePaused { get; set; }

    /// <summary>What is taken has to find room; otherwise a bomb ends it.</summary>
    bool HasRack => true;

    /// <summary>Boosters that are brought along do something in it.</summary>
    bool TakesBoosters => true;

    /// <summary>Seconds left.</summary>
    float LimitTime { get; }

    /// <summary>What a win would be worth now.</summary>
    int Stars { get; }

    /// <summary>What lies in it for the event.</summary>
    PropType Ticket => PropType.None;

    /// <summary>Collected for the event, and lost with the battle.</summary>
    int TicketGatheredCount { get; }

    /// <summary>Gold that lay in it, besides the prize.</summary>
    int BonusGold => 0;

    /// <summary>The battle began while hearts cost nothing.</summary>
    bool IsInfHeart { get; }

    /// <summary>Losing it takes a heart.</summary>
    bool CostsHeart => InGameManager.CostsHeart(Facade.stage) && !IsInfHeart && !TimeContentManager.Inst.HasTimeBoost(eTimeBoostType.INF_HEART);

    /// <summary>Who leaves it is in it again at once: the first stages are played without seeing the lobby in between.</summary>
    bool BeginsAgain => UniversalSceneHandler.IsPastLobby;

    void SendAppEventStageEnd(string result, eFailType failType);
    void SendAppEventContinue(eFailType failType, int cost);

    /// <summary>The popup of a win; none where that is the match stage's.</summary>
    Widget? BuildClearPopup() => null;

    /// <summary>The player has seen what he has won, and goes home.</summary>
    async Task LeaveCleared()
    {
        await LiveEvents.BeforeLeaving();
        AdNetworkManager.TryShowInterstitialAd("StageExit");
        Facade.LobbyInitLevelBox = Facade.IsPrevClearGame; // a win that nobody has counted fills no chest
        Facade.stage = PDManager.Data.Stage.NextStage;
        EndScene();
    }

    /// <summary>Takes it down and lets the player go home.</summary>
    void EndScene();

    /// <summary>Plays it again from its beginning.</summary>
    void RestartScene();
}
