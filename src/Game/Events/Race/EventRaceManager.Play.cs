using Engine;
using Radu.Velmo.V1;

// What stages mean for the race, and when the player gets to see it.
public sealed partial class EventRaceManager
{
    /// <summary>The server counts the levels, too, and pays for no race without them. What is won after the end counts nowhere.</summary>
    public eItem Counter => IsOpened && Record.IsInProgress && RaceResults.Count == 0 && ItemSystem.GetAmount(eItem.RACE_INFO) < MaxLevel
        ? eItem.RACE_INFO : eItem.NONE;

    int HighestLevel => PlayerLevelRecords.Select(record => record.Level).DefaultIfEmpty().Max();

    public void StageCleared(StageResult stage, List<MilestoneItem> points)
    {
        if (Counter == eItem.RACE_INFO) AddLevelRecord(HighestLevel + 1, ElapsedTimeWhenStarted);
    }

    public void AddLevelRecord(int level, float elapsedTime)
    {
        bool wasHome = HighestLevel >= MaxLevel;
        Record.AddLevelRecord(level, elapsedTime);
        CalculateFastestAiFinishTime();
        if (RaceResults.Count == 0 && !wasHome && HighestLevel >= MaxLevel) IsOwnerMaxLevelReachedInThisSession = true;
    }

    /// <summary>The player has seen the race as it is now.</summary>
    public void RecordLastViewedRaceTime() => Record.UpdateLastViewedProgressTime(ElapsedTimeWhenStarted);

    public float GetLastViewedRaceTime() => Record.LastViewedRaceTime;

    /// <summary>The player looks at the race and needs no mark that there is something new.</summary>
    public void ForgetNews()
    {
        if (!Record.IsShowRedDot) return;
        Record.SetShowRedDot(false);
        PDManager.SaveImmediately();
    }

    /// <summary>Opens what the player needs now: the rules, the way into a race, or the race.</summary>
    public async Task ShowRacePopup()
    {
        if (!Record.IsShowGuide)
        {
            if (await PopupManager.Show<PopupZazuzOzudGuide>() is { } guide) guide.SetShowRacePopup();
        }
        else if (IsNeedCheckLastResult) await PopupManager.Show(ePopupType.RACE);
        else if (IsOpened && GetState() != eState.NONE) await PopupManager.Show(Entrance);
    }

    /// <summary>Takes the player into the race. Without one, or when it can't be joined, he stays where he is and reads why.</summary>
    public async Task<bool> Join()
    {
        if (!PopupManager.CheckNetwork()) return false;
        if (GetState() != eState.IN_PROGRESS && !await StartEvent()) return false;
        PopupManager.Show(ePopupType.RACE).RunAlone();
        return true;
    }

    /// <summary>What is in the box of a tier is told beside it.</summary>
    internal static void TellPrize(int tier, Widget box) => BoxContent.Opener(DataUtility.GetRewardBundle(Prize(tier)), box.Rect)?.Invoke();

    ePopupType Entrance => GetState() == eState.IN_PROGRESS ? ePopupType.RACE : ePopupType.RACE_INTRO;

    public IEnumerable<LobbyStep> LobbySteps(bool isFirst)
    {
        bool hasNews = Record.IsShowRedDot && (IsOpened || IsNeedCheckLastResult);
        if (!isFirst && IsUnlocked && hasNews && !TutorialManager.Inst.IsInCondition(eTutorialType.RACE)) yield return TellNews;
    }

    /// <summary>From the end of a race the player may go into the next one at once.</summary>
    async Task TellNews(CancellationToken visit)
    {
        await PopupManager.Show(Entrance);
        await PopupManager.Closed(ePopupType.RACE_INTRO, visit);
        await PopupManager.Closed(ePopupType.RACE, visit);
        await Wait.While(() => ItemSystem.IsShowingReward, visit);
        await PopupManager.Closed(ePopupType.RACE_INTRO, visit);
    }
}
