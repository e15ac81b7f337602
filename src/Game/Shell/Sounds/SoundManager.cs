using Engine;
using Zanth.Pattern;

/// <summary>The one way to play music, effects and ambience, and to set how loud they are.</summary>
public sealed class SoundManager : SingletonBehaviour<SoundManager>, IManager
{
    /// <summary>Whether a track that is playing already goes on or begins again.</summary>
    public enum eBgmPlayType { NORMAL, OVERRIDE }

    static readonly string[] bgmGroup = ["BGM"], sfxGroup = ["SFX"], voxGroup = [];

    readonly List<PlayingSound> listUIBgmStack = [];

    public override bool IsDontDestroy => true;
    public bool IsInitialized { get; private set; }

    /// <summary>While true no effect is played.</summary>
    public static bool IsSkipSound { get; set; }

    public bool Initialize()
    {
        ManagerController.Inst.Add(this);
        return IsInitialized = true;
    }

    public void Dispose()
    {
        ManagerController.Inst.Remove(this);
        IsInitialized = false;
    }

    protected override void OnStart()
    {
        if (!Facade.IsSettingInitialized) Facade.InitSettings();
        SetBGMVolume(Facade.IsBGM ? 1 : 0);
        SetSFXVolume(Facade.IsSFX ? 1 : 0);
        SetVoxVolume(0);
    }

    // ---- music --------------------------------------------------------------------------------------------------------

    public static void PlayBGM(string id, eBgmPlayType type = eBgmPlayType.NORMAL, float startTime = 0)
    {
        if (type != eBgmPlayType.OVERRIDE && Audio.Music == id) return;
        Audio.Play(id, SoundChannel.Music, start: startTime);
    }

    public static void PlayLobbyBGM(eBgmPlayType type = eBgmPlayType.NORMAL, float startTime = 0) => PlayBGM("bgm_lobby", type, startTime);
    public static void PlayInGameBGM(eBgmPlayType type = eBgmPlayType.NORMAL, float startTime = 0) => PlayBGM("bgm_ingame_normal", type, startTime);

    public static void StopBGM() => Audio.Stop(SoundChannel.Music);
    public static void StopBGM(string id) => Audio.Stop(id);

    /// <summary>Music of a window in front of everything; what such windows played before pauses.</summary>
    public static void PlayUIBGM(string id, eBgmPlayType type = eBgmPlayType.NORMAL)
    {
        if (type != eBgmPlayType.OVERRIDE && Audio.IsPlaying(id) || Inst is not { } manager) return;
        foreach (var playing in manager.listUIBgmStack)
        {
            var paused = playing;
            paused.IsPaused = true;
        }
        manager.listUIBgmStack.Add(Audio.Play(id));
    }

    public static string? GetBGMCategory(string id) => Audio.Find(id)?.Category;

    // ---- effects and ambience -------------------------------------------------------------------------------------------

    /// <summary>Starts an effect. A loop goes on until its handle or <see cref="StopSFX"/> stops it.</summary>
    /// <param name="fixedPitch">0 leaves the pitch to the sound itself.</param>
    public static PlayingSound PlaySFX(string id, float fixedPitch = 0)
    {
        if (IsSkipSound || id.Length == 0) return default;
        var playing = Audio.Play(id);
        if (fixedPitch != 0) playing.Pitch = fixedPitch;
        return playing;
    }

    /// <summary>Only while no stage is played.</summary>
    public static void PlayLobbySFX(string id, float fixedPitch = 0)
    {
        if (!Facade.IsGameStart) PlaySFX(id, fixedPitch);
    }

    public static void StopSFX(string id) => Audio.Stop(id);
    public static void PlayClick() => Audio.Play("sfx_click");
    public static void PlayAMB(string id) => Audio.Play(id, SoundChannel.Ambience);
    public static void StopAMB() => Audio.Stop(SoundChannel.Ambience);

    // ---- volumes --------------------------------------------------------------------------------------------------------

    public static void SetBGMVolume(float volume) => SetVolume(bgmGroup, volume);
    public static void SetSFXVolume(float volume) => SetVolume(sfxGroup, volume);
    public static void SetVoxVolume(float volume) => SetVolume(voxGroup, volume);
    public static void SetMasterVolume(float volume) => Audio.Volume = volume;

    /// <summary>Ends everything but the music of windows.</summary>
    public static void StopAll()
    {
        foreach (string category in (string[])[.. bgmGroup, .. sfxGroup, .. voxGroup]) Audio.StopCategory(category);
    }

    static void SetVolume(string[] group, float volume)
    {
        foreach (string category in group) Audio.SetVolume(category, volume);
    }
}
