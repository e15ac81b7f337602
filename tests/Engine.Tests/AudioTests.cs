namespace Engine.Tests;

public class AudioTests : EngineTest
{
    const int Rate = Mixer.Rate;

    static SoundItem Add(string id, string category = "SFX", float seconds = 1, int clips = 1, bool loop = false, int voices = 8, float vary = 0,
        float musicShare = 1)
    {
        var item = new SoundItem(id, category, .5f, vary, voices, [.. Enumerable.Range(0, clips).Select(_ =>
        {
            var wave = new short[(int)(seconds * Rate)];
            for (int i = 0; i < wave.Length; i++) wave[i] = (short)(30000 * MathF.Sin(i * MathF.Tau * 441 / Rate));
            return new SoundClip(id, wave, 1, Rate, loop);
        })], musicShare);
        Audio.Add(item);
        return item;
    }

    static float[] Listen(float seconds)
    {
        var heard = new float[(int)(seconds * Rate) * 2];
        Audio.Mixer.Mix(heard);
        return heard;
    }

    static float Loudest(float seconds = .05f) => Listen(seconds).Max(MathF.Abs);

    [Fact]
    public void Effects_overlap_while_music_and_ambience_play_one_each()
    {
        foreach (string id in (string[])["a", "b"]) Add(id, loop: true);
        Audio.Play("a");
        Audio.Play("b");
        foreach (var channel in (SoundChannel[])[SoundChannel.Music, SoundChannel.Ambience])
        {
            Audio.Play("a", channel);
            Audio.Play("b", channel);
        }
        Assert.Equal(["a", "b", "b", "b"], Audio.Playing);
        Assert.Equal("b", Audio.Music);
        Audio.Stop(SoundChannel.Music);
        Assert.Null(Audio.Music);
        Audio.StopCategory("SFX");
        Assert.Empty(Audio.Playing);
        Assert.True(Audio.Play("unknown").IsOver && Audio.Play("").IsOver);
    }

    [Fact]
    public void A_sound_ends_by_itself_with_the_frames_and_a_loop_does_not()
    {
        Add("short", seconds: .1f);
        Add("loop", seconds: .1f, loop: true);
        var playing = Audio.Play("short", delay: .1f);
        Audio.Play("loop");
        Frames(11);
        Assert.False(playing.IsOver);
        Frames(3);
        Assert.True(playing.IsOver);
        Assert.Equal(["loop"], Audio.Playing);
        playing = Audio.Play("short", start: .09f);
        Frames(1);
        Assert.True(playing.IsOver);
    }

    [Fact]
    public void The_ninth_of_an_id_ends_the_oldest_and_24_sound_together()
    {
        foreach (string id in (string[])["a", "b", "c"]) Add(id);
        var first = Audio.Play("a");
        for (int i = 1; i < 24; i++) Audio.Play("abc"[i % 3].ToString());
        Assert.Equal(24, Audio.Playing.Count);
        Audio.Play("a");
        Assert.True(first.IsOver);
        Assert.Equal(24, Audio.Playing.Count);
        for (int i = 0; i < 60; i++) Audio.Play(Add($"{i}").Id);
        Assert.InRange(Audio.Playing.Count, 24, 60);
    }

    [Fact]
    public void Volumes_count_at_once_and_silent_sounds_still_play()
    {
        Add("effect", loop: true);
        Add("music", "BGM", loop: true);
        Audio.SetVolume("SFX", 0);
        var effect = Audio.Play("effect");
        Assert.Equal(0, Loudest());
        Assert.True(Audio.IsPlaying("effect"));
        Audio.SetVolume("SFX", 1);
        Listen(.01f);
        float full = Loudest();
        Assert.InRange(full, .7f, .75f);
        effect.Volume = .5f;
        Listen(.01f);
        Assert.Equal(full / 2, Loudest(), 2);
        effect.IsPaused = true;
        Listen(.01f);
        Assert.Equal(0, Loudest());
        Assert.False(Audio.IsPlaying("effect"));
        Assert.False(effect.IsOver);

        Audio.Play("music", SoundChannel.Music);
        Audio.MusicShare = .25f;
        Listen(.5f);
        Assert.Equal(full / 4, Loudest(), 2);
        Audio.Volume = 0;
        Listen(.01f);
        Assert.Equal(0, Loudest());
    }

    [Fact]
    public void Music_steps_back_under_a_sound_that_takes_the_stage_and_returns()
    {
        Add("music", "BGM", loop: true);
        Add("fanfare", musicShare: .25f);
        Audio.Play("music", SoundChannel.Music, volume: .5f);
        float full = Loudest();
        Audio.Play("fanfare", volume: .001f);
        Listen(.5f);
        Assert.Equal(full / 4, Loudest(), 2);
        Listen(.5f);
        Listen(1);
        Assert.Equal(full, Loudest(), 2);

        Audio.SetVolume("SFX", 0);
        Audio.Play("fanfare");
        Listen(.5f);
        Assert.Equal(full, Loudest(), 2); // nothing is heard that it could make room for
    }

    [Fact]
    public void A_pause_fades_both_ways()
    {
        Add("loop", loop: true);
        Audio.Play("loop");
        var before = Listen(.05f);
        Audio.Mixer.IsPaused = true;
        var fading = Listen(.05f);
        Assert.Equal(0, Loudest());
        Audio.Mixer.IsPaused = false;
        float[] heard = [.. before, .. fading, .. Listen(.05f)];
        float usual = Steepest(before);
        Assert.InRange(Steepest(heard), usual / 2, usual * 1.1f);

        static float Steepest(float[] wave) => Enumerable.Range(1, wave.Length / 2 - 1).Max(i => MathF.Abs(wave[2 * i] - wave[2 * i - 2]));
    }

    [Fact]
    public void A_loop_whose_wave_begins_high_starts_without_a_click()
    {
        Audio.Add(new("high", "SFX", .5f, 0, 1, [new("high", [.. Enumerable.Repeat((short)30000, Rate)], 1, Rate, Loop: true)]));
        Audio.Play("high");
        var heard = Listen(.02f);
        Assert.InRange(heard[0], 0, .01f);
        Assert.InRange(heard[^1], .3f, 1);
    }

    [Fact]
    public void Twenty_equal_effects_are_loud_but_not_clipped()
    {
        foreach (string id in (string[])["a", "b", "c"]) Add(id);
        for (int i = 0; i < 20; i++) Audio.Play("abc"[i % 3].ToString());
        var heard = Listen(.5f);
        Assert.InRange(heard.Max(MathF.Abs), .8f, .97f);
        int flat = Enumerable.Range(Rate / 100, Rate / 4).Count(i => MathF.Abs(heard[2 * i]) > .95f);
        Assert.InRange(flat, 0, Rate / 4 / 5); // a clipped wave would stay up there nearly all the time
    }

    [Fact]
    public void Takes_change_every_time_and_the_pitch_a_little()
    {
        var item = Add("takes", clips: 3, vary: .03f);
        SoundClip? last = null;
        for (int i = 0; i < 50; i++)
        {
            var playing = Audio.Play("takes");
            Assert.InRange(playing.Pitch, .97f, 1.03f);
            Assert.NotSame(last, last = playing.Clip);
            Assert.Contains(last, item.Clips);
        }
    }

    [Fact]
    public void Music_begins_with_another_phrase_each_time()
    {
        const int phrases = 5, length = Rate / 10;
        short[] wave = [.. Enumerable.Range(0, phrases * length).Select(i => (short)(6000 * (i / length + 1)))]; // each phrase higher than the last
        Audio.Add(new("stairs", "BGM", .5f, 0, 1, [new("stairs", wave, 1, Rate, Loop: true)]) { Phrases = phrases });
        float[] begun = [.. Enumerable.Range(0, 50).Select(_ =>
        {
            Audio.Play("stairs", SoundChannel.Music);
            Listen(.02f); // until it has faded in and the one before has faded out
            return MathF.Round(Loudest(.01f), 2);
        })];
        Assert.Equal(phrases, begun.Distinct().Count());
        Assert.All(begun.Zip(begun.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
    }

    [Fact]
    public void Music_asked_for_too_early_begins_when_it_is_there()
    {
        Audio.Play("lobby", SoundChannel.Music);
        Audio.Play("stage", SoundChannel.Music);
        Add("lobby");
        Assert.Null(Audio.Music);
        Add("stage");
        Assert.Equal("stage", Audio.Music);
        Assert.Equal(["lobby", "stage", "stage"], Audio.Asked.Entries);
    }

    [Fact]
    public void Playing_makes_no_garbage()
    {
        Add("a", clips: 2);
        var mix = new float[1470];
        void Play()
        {
            for (int i = 0; i < 50; i++)
            {
                Audio.Play("a");
                Audio.Mixer.Mix(mix);
            }
        }
        Play();
        long before = GC.GetAllocatedBytesForCurrentThread();
        Play();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }
}
