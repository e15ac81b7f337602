using Engine;
using Zanth.Module;
using ZazuzOzud;

public sealed partial class UIHudRace
{
    static EventRaceManager Race => EventRaceManager.Inst;
    static Vov.PlayerRace Record => PDManager.Data.Race;

    public override bool IsNeedSequence() => Race.IsOpened && Race.IsUnlocked && Facade.IsPrevClearGame && Record.IsInProgress;

    /// <summary>The level just won flies in; only then does the button tell how the race stands.</summary>
    public override async Task ShowRewardSequence(CancellationToken visit)
    {
        if (!IsNeedSequence()) return;
        goReward.Fly(1, Reveal).RunAlone();
        await Wait.RealSeconds(HudReward.Lead, visit);
    }

    void Reveal()
    {
        Race.IsOwnerMaxLevelReachedInThisSession = false;
        UpdateView();
    }

    protected override void OnEnable()
    {
        goReward.Object.Active = false;
        TimeSystem.Inst.OnQuarterSecond.Add(CheckEvent, Life);
        CheckEvent();
    }

    /// <summary>A race that the player has not seen the end of outlives its season.</summary>
    void CheckEvent()
    {
        goButton.Active = Race.IsUnlocked && (Race.IsOpened || Race.IsNeedCheckLastResult);
        if (!goButton.Active) return;
        UpdateView();
        if (Race.IsOpened) txtTime.Text = Race.TimeLeft.ToLeftTimeStringNarrow();
    }

    void UpdateView()
    {
        bool isRunning = Race.GetState() == EventRaceManager.eState.IN_PROGRESS, isSecret = Race.IsOwnerMaxLevelReachedInThisSession;
        bool isOver = isRunning && Race.IsNeedCheckLastResult;
        bool isWon = isRunning && !isSecret && Race.RaceResults is [{ OwnerType: ZazuzOzudOwnerType.Owner }, ..];
        goStart.Active = !isRunning;
        goFinish.Active = isOver;
        goClaim.Active = isWon && !isOver;
        goProgress.Active = isRunning && !isWon && !isOver;
        goRedDot.Active = Record.IsShowRedDot && !(isRunning && isSecret);

        int own = Race.RaceResults.FindIndex(racer => racer.OwnerType == ZazuzOzudOwnerType.Owner);
        int rank = own < 0 ? Record.LastCheckedMyRank : Race.RaceResults[own].Rank + 1;
        goRank.Active = isRunning && rank > 0;
        txtRank.Text = $"{rank}";
    }

    void OnClick() => Race.ShowRacePopup().RunAlone();
}
