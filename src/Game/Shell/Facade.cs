using Engine;

/// <summary>What the whole game shares: the current stage, flags that travel from scene to scene, and the player's switches.</summary>
public static partial class Facade
{
    const string BgmKey = "BGM", SfxKey = "SFX", VibrateKey = "VIBRATE", AlarmKey = "ALARM", HintKey = "INGAME_HINT";

    static Facade()
    {
        StaticState.OnReset(() =>
        {
            ResetBattleParameter();
            CurrentBoostList.Clear();
            stage = 1;
            LobbyInitStageClearGold = LobbyInitStarCount = LobbyInitJetpacCount = 0;
            IsAdBoost = IsPrevClearGame = LobbyInitLevelBox = IsInCompetitionResultProgress = false;
            IsSettingInitialized = false;
        }, outlivesRestart: true);
        StaticState.OnReset(() => CurrentScreenFadeInOut = null); // the covers go with the persistent root
    }

    /// <summary>Seconds after which a loading overlay grows dark.</summary>
    public const int LOADING_TIMEOUT_SEC = 10;

    /// <summary>Added to every start and end of a scheduled event.</summary>
    public const int SERVER_EVENT_DELAY_SEC = 1;

    /// <summary>The avatar that stands for the picture from the social network.</summary>
    public const int FACEBOOK_PROFILE_AVATAR_ID = 1000;

    /// <summary>The profile frame that comes with the premium season pass.</summary>
    public const int SEASONPASS_FRAME_ID = 2006;

    public static SpecDataManager Spec => SpecDataManager.Inst;

    /// <summary>The stage the player is at.</summary>
    public static int stage { get; set; } = 1;

    /// <summary>When the player was here last, in Unix seconds; 0: never.</summary>
    public static long FirstSessionSec { get; set; }

    /// <summary>The player was away for so long that the levels may be easier for a while.</summary>
    public static bool IsApplyFirstSessionDynamic { get; set; }

    // ---- covers between scenes; each enters itself ----------------------------------------------------------------------

    public static ScreenFadeInOut? ScreenFadeInOutLoading { get; set; }
    public static ScreenFadeInOut? ScreenFadeInOutFront { get; set; }
    public static ScreenFadeInOut? ScreenFadeInOutBack { get; set; }
    public static ScreenFadeInOut? ScreenFadeInOutMid { get; set; }

    /// <summary>The one that the last scene change has closed; the new scene opens it.</summary>
    public static ScreenFadeInOut? CurrentScreenFadeInOut { get; set; }

    // ---- from the lobby into a stage ----------------------------------------------------------------------------------

    /// <summary>The boosters chosen for the next stage.</summary>
    public static List<eItem> CurrentBoostList { get; } = [];

    /// <summary>The next stage was opened by an advert.</summary>
    public static bool IsAdBoost { get; set; }

    /// <summary>A stage is being entered or played.</summary>
    public static bool IsGameStart { get; set; }

    /// <summary>The next visit to the lobby starts a stage at once.</summary>
    public static bool IsDontWaitLobby { get; set; }

    // ---- from a stage back into the lobby -----------------------------------------------------------------------------

    /// <summary>The last stage was cleared.</summary>
    public static bool IsPrevClearGame { get; set; }

    /// <summary>What the last clear has brought, until the lobby has shown it.</summary>
    public static int LobbyInitStageClearGold { get; set; }
    public static int LobbyInitStarCount { get; set; }
    public static int LobbyInitJetpacCount { get; set; }
    public static bool LobbyInitLevelBox { get; set; }

    /// <summary>The lobby has shown everything that waited for the player's return.</summary>
    public static bool IsLobbySequenceDone { get; set; }
    public static bool IsInCompetitionResultProgress { get; set; }

    /// <summary>For the soft restart: no stage runs, and the lobby begins anew.</summary>
    public static void ResetBattleParameter() => IsGameStart = IsLobbySequenceDone = IsDontWaitLobby = false;

    // ---- switches of the player; the flags spare reading the preferences all the time ---------------------------------

    public static bool IsSettingInitialized { get; private set; }
    public static bool IsBGM { get; private set; } = true;
    public static bool IsSFX { get; private set; } = true;
    public static bool IsVibrate { get; private set; } = true;
    public static bool IsAlarm { get; private set; } = true;
    public static bool IsHint { get; private set; } = true;

    public static bool BgmPrefs { get => Read(BgmKey); set => IsBGM = Write(BgmKey, value); }
    public static bool SfxPrefs { get => Read(SfxKey); set => IsSFX = Write(SfxKey, value); }
    public static bool VibratePrefs { get => Read(VibrateKey); set => IsVibrate = Write(VibrateKey, value); }
    public static bool AlarmPrefs { get => Read(AlarmKey); set => IsAlarm = Write(AlarmKey, value); }
    public static bool HintPrefs { get => Read(HintKey); set => IsHint = Write(HintKey, value); }

    public static void InitSettings()
    {
        (IsBGM, IsSFX, IsVibrate, IsAlarm, IsHint) = (BgmPrefs, SfxPrefs, VibratePrefs, AlarmPrefs, HintPrefs);
        IsSettingInitialized = true;
    }

    /// <summary>Stores the switches as they stand, after the preferences were deleted.</summary>
    public static void KeepSettings() =>
        (BgmPrefs, SfxPrefs, VibratePrefs, AlarmPrefs, HintPrefs) = (IsBGM, IsSFX, IsVibrate, IsAlarm, IsHint);

    static bool Read(string key) => Preferences.Get(key, 1) == 1;

    static bool Write(string key, bool on)
    {
        Preferences.Set(key, on ? 1 : 0);
        return on;
    }
}
