using Dunnick.Common;
using Engine;
using Game.Tests.Stage;

namespace Game.Tests.Shell;

/// <summary>Music, effects, vibration, notifications and hints, as the player wants them.</summary>
public class PlayerSwitchTests : StageTest
{
    [Fact]
    public void All_are_on_at_first_and_stay_as_they_were_left()
    {
        Facade.InitSettings();
        Assert.True(Facade.IsBGM && Facade.IsSFX && Facade.IsVibrate && Facade.IsAlarm && Facade.IsHint);
        Facade.HintPrefs = Facade.VibratePrefs = false;
        Frame();
        Loop.Reset();
        Assert.False(Facade.IsSettingInitialized);
        Facade.InitSettings();
        Assert.False(Facade.IsHint || Facade.IsVibrate);
        Assert.True(Facade.IsBGM && Facade.IsSFX && Facade.IsAlarm);
    }

    [Fact]
    public void Pulses_are_felt_only_when_wanted_and_those_of_the_lobby_only_there()
    {
        Facade.InitSettings();
        FeedBackManager.HapticClick();
        Facade.IsGameStart = true;
        FeedBackManager.HapticLobbyClick();
        Assert.Equal(1, Haptics.Played.Count);
        Facade.VibratePrefs = false;
        FeedBackManager.HapticEat();
        Assert.Equal(1, Haptics.Played.Count);
        HapticPatternsHelper.PlayHaptic(1, 1, .1f);
        Assert.Equal(2, Haptics.Played.Count);
    }

    [Fact]
    public void Music_goes_on_unless_it_is_told_to_begin_again()
    {
        foreach (string id in (string[])["bgm_lobby", "sfx_click"])
            Audio.Add(new(id, id[..3].ToUpperInvariant(), 1, 0, 1, [new(id, new short[44100 * 4], 1, 44100, Loop: true)]));
        SoundManager.PlayLobbyBGM();
        SoundManager.PlayLobbyBGM();
        Assert.Equal("bgm_lobby", Audio.Music);
        Assert.Single(Audio.Asked.Entries);
        SoundManager.PlayLobbyBGM(SoundManager.eBgmPlayType.OVERRIDE);
        Assert.Equal(2, Audio.Asked.Count);

        SoundManager.IsSkipSound = true;
        SoundManager.PlaySFX("sfx_click");
        Assert.False(Audio.IsPlaying("sfx_click"));
        SoundManager.IsSkipSound = false;
        SoundManager.PlaySFX("");
        SoundManager.PlaySFX("sfx_click");
        Assert.True(Audio.IsPlaying("sfx_click"));
        SoundManager.StopAll();
        Assert.Empty(Audio.Playing);
    }
}
