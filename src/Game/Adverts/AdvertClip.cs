using Engine;

public sealed partial class AdvertClip
{
    /// <summary>What is heard, at which second of the film: toys that hop, three that become one, the title.</summary>
    static readonly (float At, string Sound)[] sounds =
    [
        (0, "sfx_ingame_prop_click"), (.4f, "sfx_ingame_prop_click"), (.8f, "sfx_ingame_prop_click"), (1.2f, "sfx_ingame_prop_click"),
        (3.1f, "sfx_rewards"), (4, "sfx_introduce"),
    ];

    /// <summary>Seconds in which its pictures are drawn before it begins.</summary>
    const float Preparation = .3f;

    readonly TaskCompletionSource<bool> end = new();
    double begun;
    int heard;

    bool IsOver => Time.Real - begun >= Length;

    /// <summary>Shows the film over everything. True when it was watched to its end.</summary>
    public static async Task<bool> Play()
    {
        using var hold = ScreenLockManager.Hold(nameof(AdvertClip)); // the back key closes nothing behind it
        var page = Build(out var advert);
        page.Active = false;
        Scenes.Persistent.Add(page);
        await Wait.RealSeconds(Preparation);
        float music = Audio.MusicShare;
        Audio.MusicShare = 0;
        try
        {
            page.Active = true;
            return await advert.end.Task;
        }
        finally { Audio.MusicShare = music; }
    }

    protected override void OnCreate() => btnClose.Get<Button>()!.Clicked.Add(Close);

    protected override void OnStart() => begun = Time.Real;

    protected override void OnUpdate()
    {
        double played = Time.Real - begun;
        for (; heard < sounds.Length && sounds[heard].At <= played; heard++) SoundManager.PlaySFX(sounds[heard].Sound);
        txtCountdown.Text = IsOver ? "" : $"{Math.Ceiling(Length - played)}";
        goDone.Active = IsOver;
        if (Keys.Back) Close();
    }

    /// <summary>Whoever leaves early earns nothing.</summary>
    public void Close()
    {
        end.TrySetResult(IsOver);
        Object.Destroy();
    }

    /// <summary>Whatever takes the film away: whoever waits for its end hears of it.</summary>
    protected override void OnDestroy() => end.TrySetResult(false);
}
