using Brasswick.gRPC;
using Engine;
using Zanth.Module;

// The checks answer what there is to show now, and the steps show it. One that fails shows nothing.
public sealed partial class LobbySequenceManager
{
    const float LookAroundSeconds = 1, AfterCoins = .3f, LessonBegins = .1f;

    // ---- checks -------------------------------------------------------------------------------------------------------

    /// <summary>What moves in the lobby itself.</summary>
    IEnumerable<LobbyStep> Animations()
    {
        yield return Facade.IsPrevClearGame ? LobbyUI.Inst.Home.StartNextStage : LookAround;
        if (Facade.LobbyInitStageClearGold > 0) yield return StageClearGold;
        if (!IsFirstSequencePlaying) yield return LobbyUI.Inst.Hud.ShowRewardSequence;
    }

    /// <summary>What opens over it.</summary>
    IEnumerable<LobbyStep> Popups() =>
    [
        .. Due(ePopupType.PACK_UNLOCK, () => PopupPackUnlock.IsDue), .. Lesson(), .. Ask(() => IsNameOwed() ? [AskName] : []),
        .. Due(ePopupType.LEVEL_BOX_REWARD, IsLevelBoxFull, preload: true),
        .. Farewells(), .. LiveEvents.All.SelectMany(live => Ask(() => live.LobbySteps(IsFirstSequencePlaying))), .. News(),
        .. Due(ePopupType.REVIEW, IsReviewDue), .. Due(ePopupType.AD_BUY, IsAdRemovalDue),
    ];

    static LobbyStep[] Lesson() => Ask(() => TutorialManager.Inst.IsNeedPlayTutorial() ? [Learn] : []);

    static IEnumerable<LobbyStep> Farewells() => LiveEvents.All.SelectMany(live => Ask(() => live.Farewell is { } farewell ? [farewell] : []));

    /// <summary>Nobody wants to hear of everything at once: one event a return, and none when there is something to learn.</summary>
    IEnumerable<LobbyStep> News() => IsFirstSequencePlaying || Lesson().Length > 0
        ? []
        : LiveEvents.All.SelectMany(live => Ask(() => live.News is { } news ? [news] : [])).Take(1);

    static IEnumerable<LobbyStep> Due(ePopupType type, Func<bool> isDue, bool preload = false) => Ask(() =>
    {
        if (!PopupManager.Exists(type) || !isDue()) return [];
        var made = preload ? PopupManager.CheckAndGetPopUp(type) : Task.CompletedTask;
        return [visit => ShowAlone(type, made, visit)];
    });

    static LobbyStep[] Ask(Func<IEnumerable<LobbyStep>> check)
    {
        try { return [.. check()]; }
        catch (Exception error)
        {
            Log.Exception(error, "The lobby does without this step");
            return [];
        }
    }

    /// <summary>The lesson itself asks as long as the player is at its stage.</summary>
    static bool IsNameOwed() =>
        Tutorial_Profile.IsNameOwed && Facade.stage != (int)SpecCall.Option(eOption.LOCK_PROFILE) && PopupManager.IsServerInReach;

    static bool IsLevelBoxFull() => LevelChest.Count >= LevelChest.Need;

    /// <summary>Whoever is taught something or offered a choice is asked at another visit.</summary>
    static bool IsReviewDue() => Lesson().Length == 0 && !PDManager.Data.Info.IsShowReview && Facade.stage >= SpecCall.Option(eOption.REVIEW_STAGE);

    /// <summary>Only players who know the adverts are offered a game without them, and only when they start it.</summary>
    bool IsAdRemovalDue() =>
        IsFirstSequencePlaying && Facade.stage >= SpecCall.Option(eOption.AD_UNLOCK_STAGE_B) && !PDManager.Data.Info.IsAdRemoved
        && !TutorialManager.Inst.IsInCondition(eTutorialType.AD_REMOVE);

    // ---- steps --------------------------------------------------------------------------------------------------------

    static Task LookAround(CancellationToken visit) => Wait.Seconds(LookAroundSeconds, visit).AsTask();

    /// <summary>Nothing opens over a window that the player is looking at.</summary>
    static LobbyStep AfterOthers(LobbyStep step) => async visit =>
    {
        await NothingOpen(visit);
        await step(visit);
    };

    static WaitAwaitable NothingOpen(CancellationToken visit) => Wait.Until(() => PopupManager.OpneCount + PopupManager.CreatingCount == 0, visit);

    /// <summary>The popup is open alone until the player closes it.</summary>
    static async Task ShowAlone(ePopupType type, Task made, CancellationToken visit)
    {
        await made;
        visit.ThrowIfCancellationRequested();
        if (await PopupManager.Show(type) is PopupAdBuy offer) offer.SetAutoOpen();
        await PopupManager.Closed(type, visit);
    }

    /// <summary>Only once: whoever closes the window is content with the name that everybody begins with.</summary>
    static Task AskName(CancellationToken visit)
    {
        Tutorial_Profile.IsNameOwed = false;
        return ShowAlone(ePopupType.NICKNAME, Task.CompletedTask, visit);
    }

    /// <summary>What has just been unlocked is explained. The player may then stay with it for as long as he likes.</summary>
    static async Task Learn(CancellationToken visit)
    {
        TutorialManager.Inst.CheckTutorial();
        await Wait.RealSeconds(LessonBegins, visit);
        await Wait.While(() => TutorialManager.Inst.IsPlaying, visit);
        await Wait.RealSeconds(LessonBegins, visit);
        await NothingOpen(visit);
    }

    /// <summary>The coins of the last stage fly into their counter; the first one there frees it.</summary>
    static async Task StageClearGold(CancellationToken visit)
    {
        if (!ObjectReference.TryGetReference(eObjectRefType.LOBBY_DROPITEM_START, out Transform? start)
            || !ObjectReference.TryGetReference(eObjectRefType.LOBBY_TOP_GOLD_UI, out Transform? counter)) return;
        int gold = Facade.LobbyInitStageClearGold;
        Facade.LobbyInitStageClearGold = 0;
        var flying = DroppedItemManager.CreateFloatingLightSmall(eItem.GOLD, gold, true, start!, counter, () =>
        {
            UICurrencyView.Unlock();
            FeedBackManager.HapticLobbyClick();
        });
        await Wait.Until(() => flying.TrueForAll(coin => coin.IsDone), visit);
        await Wait.Seconds(AfterCoins, visit);
    }
}
