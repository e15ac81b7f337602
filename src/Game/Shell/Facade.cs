using Engine;

/// <summary>What the whole game shares: the current stage, flags that travel from scene to scene, and the player's switches.</summary>
public static class Facade
{
    const string BgmKey = "BGM", SfxKey = "SFX", VibrateKey = "VIBRATE", AlarmKey = "ALARM", HintKey = "INGAME_HINT";

    public static SpecDataManager Spec => SpecDataManager.Inst;

    public static bool IsSettingInitialized { get; private set; }

    /// <summary>The templates of the props of the running stage.</summary>
    public static PropDatabase PropDB { get; } = new();

    /// <summary>The stage the player is at.</summary>
    public static int stage { get; set; } = 1;

    /// <summary>A stage is being entered or played.</summary>
    public static bool IsGameStart { get; set; }

    /// <summary>The last stage was cleared.</summary>
    public static bool IsPrevClearGame { get; set; }

    // ---- switches of the player; the flags spare reading the preferences all the time ------------------------------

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

    static bool Read(string key) => Preferences.Get(key, 1) == 1;

    static bool Write(string key, bool on)
    {
        Preferences.Set(key, on ? 1 : 0);
        return on;
    }
}
