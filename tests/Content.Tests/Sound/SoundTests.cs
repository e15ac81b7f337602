using Content.Props;
using Content.Sound;
using Content.Sound.Effects;
using Content.Sound.Synth;

namespace Content.Tests.Sound;

/// <summary>What is measured here is what the player hears: finished clips at their volume.</summary>
[Collection(typeof(AllSounds))]
public class SoundTests(AllSounds sounds)
{
    /// <summary>Every sound the game asks for by name.</summary>
    const string Asked = """
        bgm_clear bgm_ingame_bonus bgm_ingame_normal bgm_lobby sfx_alert sfx_bomb_explosion sfx_cart_touch sfx_click sfx_close
        sfx_coin_use sfx_dialogue_popup sfx_dialogue_text sfx_fall_bunny sfx_fever_loop sfx_fever_start sfx_fly_bunny
        sfx_get_special_prop sfx_hole_eat sfx_hole_eat_event sfx_hole_eat_item sfx_hole_eat_mission sfx_hole_level_up sfx_ingame_clear
        sfx_ingame_clear_star_1 sfx_ingame_clear_star_2 sfx_ingame_clear_star_3 sfx_ingame_continue sfx_ingame_item_fan
        sfx_ingame_item_gun sfx_ingame_item_rocket_1 sfx_ingame_item_rocket_2 sfx_ingame_item_spring sfx_ingame_item_timer
        sfx_ingame_item_use sfx_ingame_item_vacuum sfx_ingame_mission_complete sfx_ingame_mission_count_decrease
        sfx_ingame_prebooster_start sfx_ingame_prop_click sfx_ingame_prop_move sfx_ingame_ticket_click sfx_ingame_ticket_get
        sfx_introduce sfx_item_mini_loop sfx_item_navi_loop sfx_item_speed_loop sfx_item_time_tick sfx_obj_clear sfx_popup
        sfx_popup_attendance sfx_popup_attendance_claim sfx_popup_attendance_slot sfx_popup_race sfx_popup_unlock sfx_rewards
        sfx_seasonpass_reward sfx_seasonpass_seq sfx_select_booster sfx_show_tutorial sfx_stage_clear sfx_stage_clear_gold_end
        sfx_stage_clear_gold_start sfx_stage_fail sfx_stage_failure sfx_star_card_to_ui sfx_star_move sfx_star_to_hole sfx_time_boost
        sfx_tnt_explosion sfx_unlock_pack sfx_warehouse_congratulations sfx_warehouse_count sfx_warehouse_jump sfx_warehouse_sink
        sfx_winning_streak_box_open sfx_winning_streak_box_spawn sfx_winning_streak_throw
        """;

    /// <summary>One channel as it comes out of the loudspeaker.</summary>
    static float[] Heard(SoundItem item, SoundClip clip, int channel = 0) =>
        [.. clip.Samples.Where((_, i) => i % clip.Channels == channel).Select(s => s / 32768f * item.Volume)];

    static bool IsMusic(SoundItem item) => item.Category == "BGM";

    [Fact]
    public void Every_sound_the_game_asks_for_is_there()
    {
        var missing = Asked.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Except(sounds.Items.Keys);
        Assert.Empty(missing);
    }

    [Fact]
    public void Nothing_clicks_clips_or_pushes_the_loudspeaker_to_one_side()
    {
        var faults = new List<string>();
        foreach (var item in sounds.Items.Values)
        {
            foreach (var clip in item.Clips)
            {
                for (int channel = 0; channel < clip.Channels; channel++)
                {
                    float[] wave = [.. clip.Samples.Where((_, i) => i % clip.Channels == channel).Select(s => s / 32768f)];
                    if (wave.Max(Math.Abs) is < .3f or > .95f) faults.Add($"{item.Id} peaks at {wave.Max(Math.Abs)}");
                    double lean = wave.Sum() / Math.Max(wave.Length, Tape.Rate);
                    if (Math.Abs(lean) > .001) faults.Add($"{item.Id} leans by {lean}");
                    if (!clip.Loop && Math.Max(Math.Abs(wave[0]), Math.Abs(wave[^1])) > .01) faults.Add($"{item.Id} clicks");

                    // Round the joint of a loop the wave must not bend harder than it does elsewhere.
                    bool seam = clip.Loop && Measure.Bend(wave, 0, 2) > Measure.Bend(wave, 2, wave.Length);
                    if (seam) faults.Add($"{item.Id} has a seam");
                }
            }
        }
        Assert.True(faults.Count == 0, string.Join(Environment.NewLine, faults));
    }

    [Fact]
    public void Effects_are_as_long_and_as_loud_as_planned()
    {
        var items = sounds.Items;
        var effects = InterfaceSounds.All.Concat(LobbySounds.All).Concat(StageSounds.All).Concat(HoleSounds.All).ToArray();
        var heard = effects
            .SelectMany(effect => items[effect.Id].Clips, (effect, clip) => (effect, wave: Heard(items[effect.Id], clip))).ToArray();
        Assert.All(heard, h => Assert.Equal(h.effect.Seconds, (double)h.wave.Length / Tape.Rate, .001));
        Assert.All(heard, h => Assert.InRange(Decibel.Level(h.wave.Max(Math.Abs)) - h.effect.Level, -4, 4.1));

        // The ticking of letters is meant to be barely there.
        var loudness = heard.Where(h => h.effect.Seconds >= .05).Select(h => Loudness.Peak(h.wave) - h.effect.Level).ToArray();
        Assert.InRange(loudness.Max() - loudness.Min(), 0, 3);

        var music = items.Values.Where(IsMusic).Select(item => Loudness.Average(Heard(item, item.Clips[0]))).ToArray();
        Assert.InRange(music.Max() - music.Min(), 0, 3);
        Assert.True(music.Max() < loudness.Average() - 18, "the music covers the effects");
    }

    [Fact]
    public void Twenty_of_anything_within_two_seconds_fit_over_the_music()
    {
        var items = sounds.Items;
        float music = items.Values.Where(IsMusic).Max(item => Heard(item, item.Clips[0]).Max(Math.Abs));
        foreach (var item in items.Values.Where(item => !IsMusic(item)))
        {
            var wave = Heard(item, item.Clips[0]);
            var mix = new float[3 * Tape.Rate];
            const int every = 4451;   // not a whole part of a second, or rhythms would fall on one another
            int audible = Math.Min(wave.Length, Math.Min(item.Voices * every, mix.Length - 20 * every));
            for (int n = 0; n < 20; n++)
                for (int i = 0; i < audible; i++) mix[n * every + i] += wave[i];
            Assert.True(mix.Max(Math.Abs) + music < 1, $"{item.Id} reaches {mix.Max(Math.Abs)} over {music}");
        }
    }

    [Fact]
    public void Touches_are_never_shrill()
    {
        string[] touches =
        [
            "sfx_click", "sfx_popup", "sfx_close", "sfx_ingame_prop_move", "sfx_ingame_mission_count_decrease", "sfx_stage_clear_gold_end",
            .. Enum.GetValues<PropTouch>().Select(touch => touch.SoundId()),
        ];
        var items = sounds.Items;
        foreach (string id in touches)
        {
            foreach (var clip in items[id].Clips)
            {
                var powers = Measure.Spectrum(Heard(items[id], clip), 16384);
                double high = powers.Skip(6000 * 16384 / Tape.Rate).Sum() / powers.Sum();
                Assert.True(high < .02, $"{id} has {high:P2} of its energy above 6 kHz");
            }
        }
    }

    [Fact]
    public void Merges_climb_the_major_pentatonic_scale_while_they_follow_quickly()
    {
        var items = sounds.Items;
        var scale = new MergeScale();
        double[] times = [10, 11, 18.9, 21, 23, 25, 27, 29, 31, 33, 35, 37, 39, 41, 49.5];
        var merges = times.Select(time => items[scale.Next(time)]);
        var keys = merges.Select(item => Math.Round(Measure.Key(Heard(item, item.Clips[0])))).ToArray();
        Assert.Equal([0, 2, 4, 7, 9, 12, 14, 16, 7, 9, 12, 14, 16, 7, 0], keys.Select(key => key - keys[0]));
    }

    [Fact]
    public async Task Sounds_come_back_from_disk_unchanged()
    {
        var read = await sounds.Load();
        Assert.Equal(read.Count, sounds.FilesKept); // none was made anew
        foreach (var (id, item) in sounds.Items)
        {
            Assert.Equal(item with { Clips = [] }, read[id] with { Clips = [] });
            foreach (var (before, after) in item.Clips.Zip(read[id].Clips))
            {
                Assert.Equal(before with { Samples = [] }, after with { Samples = [] });
                Assert.True(before.Samples.AsSpan().SequenceEqual(after.Samples), id);
            }
        }

        short[] extremes = [short.MinValue, short.MaxValue, short.MinValue, 0, -1, short.MaxValue, short.MaxValue, 1];
        Assert.Equal(extremes, PackedSamples.Unpack(PackedSamples.Pack(extremes, 2), extremes.Length, 2));
    }
}
