using Content.Interface;
using Dunnick.InGame;
using Engine;
using Zanth.Module;

public sealed partial class PopupLobbyStart
{
    const string AdStart = "LobbyStart_AdStart";
    const float SettleSeconds = .7f;
    const int AboveRewards = 10_001;

    /// <summary>The boosters ticked for the next start. They stay so while the popup is closed.</summary>
    public static List<eItem> BoostList { get; } = [];

    static PopupLobbyStart() => StaticState.OnReset(BoostList.Clear, outlivesRestart: true);

    /// <summary>What says that a level is hard.</summary>
    public UIRect TrButtonHard => titleInfoDict[1].panel.Rect;

    public override void Show()
    {
        base.Show();
        // Whoever is in a hurry leaves the lobby's rewards behind, still flying.
        isFixStackLayer = ItemSystem.IsShowingReward || LobbySequenceManager.IsInstantiated && LobbySequenceManager.Inst.IsLobbySequencePlaying;
        if (isFixStackLayer) Canvas.Order = AboveRewards;
        UpdateView();
        TutorialManager.Inst.CheckTutorial();
    }

    /// <summary>The popup, once it is open and nothing in it moves any more: lessons begin then.</summary>
    internal static async Task<PopupLobbyStart> Settled(CancellationToken life)
    {
        await Wait.Seconds(SettleSeconds, life);
        await Wait.Until(() => PopupManager.GetPopup<PopupLobbyStart>() != null, life);
        return PopupManager.GetPopup<PopupLobbyStart>()!;
    }

    /// <summary>The way from the lobby into the next stage. False when the player can't go there now.</summary>
    /// <param name="failAction">Called when the stage could not be entered after all.</param>
    public static bool StartGame(Action? failAction = null)
    {
        if (Facade.IsGameStart) return false;
        Facade.CurrentBoostList.Clear();
        Facade.CurrentBoostList.AddRange(BoostList);
        if (!InGameManager.CheckStartConsumedItems()) return false;
        BoostList.Clear();
        Enter(failAction).RunAlone();
        return true;

        static async Task Enter(Action? failAction)
        {
            if (!InGameManager.IsInstantiated) // a lobby that is only shown has no stage behind it
                UniversalSceneHandler.Cover(Facade.ScreenFadeInOutLoading!, () => StageShowcase.Play(Facade.stage).RunAlone());
            else if (!await InGameManager.Inst.StartScene()) failAction?.Invoke();
        }
    }

    /// <summary>Starts the stage from a popup, which takes no touches until the start has failed.</summary>
    internal static void StartFrom(PopupBase popup)
    {
        var touches = popup.Get<CanvasGroup>()!;
        touches.Interactable = false;
        if (!StartGame(Free)) Free();

        void Free() => touches.Interactable = true;
    }

    protected override void OnEnable() => ItemSystem.AddListener(eItem.HEART, UpdateView, Life);

    // ---- buttons ------------------------------------------------------------------------------------------------------

    void OnClickStart() => StartFrom(this);
    void OnClickAdStart() => StartWithAdvert().RunAlone();
    void OnClickGuide() => PopupManager.Show(ePopupType.LOBBY_START_INTRO).RunAlone();
    void OnClickBoosterTimeUp() => Choose(PreBooster.TimeUp);
    void OnClickBoosterSizeUp() => Choose(PreBooster.SizeUp);

    /// <summary>Watching an advert brings a rocket along.</summary>
    async Task StartWithAdvert()
    {
        if (!InGameManager.CheckStartConsumedItems() || !await AdNetworkManager.ShowRewardAd(AdStart)) return;
        LogManager.AD_REWARD(AdNetworkManager.RewardedAd, AdStart, "Ad_RocketBooster", "1");
        Facade.IsAdBoost = true;
        OnClickStart();
    }

    /// <summary>One that is there to be tried out is not put back.</summary>
    void Choose(PreBooster booster)
    {
        if (!booster.IsFree || !BoostList.Contains(booster.Item)) lobbyBoostView.Toggle(booster);
    }

    // ---- what it shows ------------------------------------------------------------------------------------------------

    void UpdateView()
    {
        ShowDifficulty(Facade.Spec.StageInfo.Get(Facade.stage)?.difficulty ?? Difficulty.Normal);
        ShowStreak();
        goPlayWithAdBtn.Active = Facade.stage >= SpecCall.Option(eOption.LOCK_AD_BOOSTER);
        UpdateBoosterCheck();
    }

    void ShowDifficulty(Difficulty difficulty)
    {
        foreach (var (i, title) in titleInfoDict.Index())
        {
            title.panel.Active = frames[i].Active = i == Math.Max(0, difficulty - Difficulty.Normal);
            title.txtStage.Text = $"{"LobbyHome_Level".Localize()} {Facade.stage}";
        }
    }

    void ShowStreak()
    {
        int unlockStage = (int)SpecCall.Option(eOption.LOCK_STAGE_WINNING_STREAK);
        streak.UpdateView();
        goWinningStreakLock.Active = Facade.stage < unlockStage;
        txtWinningStreakUnlockLevel.Text = "PopupLobbyStart_WinningStreakLock".Localize(unlockStage);
    }

    void UpdateBoosterCheck() => lobbyBoostView.SetData(BoostList);
}
