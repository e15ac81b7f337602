namespace Engine;

/// <summary>
/// Plays sounds by their id. What is unknown plays nothing. Without a loudspeaker everything runs on in silence, so the state stays the same.
/// </summary>
public static class Audio
{
    sealed class Entry(SoundItem item)
    {
        public readonly SoundItem Item = item;
        public int LastTake = -1;
    }

    static readonly Dictionary<string, Entry> items = [];

    // Not the shared dice: how soon a sound is ready differs from run to run, and seeded runs must not.
    static readonly Random random = new();
    static (string Id, float Volume)? awaited;

    internal static Mixer Mixer { get; private set; } = new();

    /// <summary>The ids asked for, known or not, for tests and tools.</summary>
    public static Journal<string> Asked { get; } = new(200);

    /// <summary>The volume of everything.</summary>
    public static float Volume { get => Mixer.Volume; set => Mixer.Volume = value; }

    /// <summary>What is left of the music's volume while something in front of it wants to be heard: 1 is all.</summary>
    public static float MusicShare { get => Mixer.MusicShare; set => Mixer.MusicShare = value; }

    /// <summary>The id on the music channel; null while there is none or it is paused.</summary>
    public static string? Music => Mixer.Playing(voice => voice.Channel == SoundChannel.Music) is [.., var id] ? id : null;

    /// <summary>The ids of all that can be heard, oldest first.</summary>
    public static IReadOnlyList<string> Playing => Mixer.Playing(_ => true);

    /// <summary>Makes a sound known. Music that was asked for before it was ready begins now.</summary>
    public static void Add(SoundItem item)
    {
        items[item.Id] = new(item);
        if (awaited is { } music && music.Id == item.Id) Play(item.Id, SoundChannel.Music, music.Volume);
    }

    public static SoundItem? Find(string id) => items.GetValueOrDefault(id)?.Item;

    /// <summary>Starts a sound. The music and the ambience channel first end what they are playing.</summary>
    /// <param name="delay">Seconds until it begins.</param>
    /// <param name="start">Seconds of it that are left out.</param>
    public static PlayingSound Play(string? id, SoundChannel channel = SoundChannel.Default, float volume = 1, float delay = 0, float start = 0)
    {
        if (string.IsNullOrEmpty(id)) return default;
        Asked.Add(id);
        if (channel == SoundChannel.Music) awaited = null;
        if (!items.TryGetValue(id, out var entry))
        {
            if (channel != SoundChannel.Music) return default;
            Stop(channel);
            awaited = (id, volume);
            return default;
        }
        var (item, last) = (entry.Item, entry.LastTake);
        int takes = item.Clips.Length * item.Phrases;
        int take = entry.LastTake = last < 0 || takes == 1 ? random.Next(takes) : (last + 1 + random.Next(takes - 1)) % takes;
        var clip = item.Clips[take / item.Phrases];
        start += take % item.Phrases * clip.Seconds / item.Phrases;
        float pitch = 1 + item.Vary * (2 * random.NextSingle() - 1);
        return Mixer.Play(item, clip, channel, volume, pitch, delay, start);
    }

    /// <summary>Whether any sound of this id can be heard; paused ones don't count.</summary>
    public static bool IsPlaying(string id) => Mixer.IsPlaying(id);

    public static void Stop(string id)
    {
        if (awaited?.Id == id) awaited = null;
        Mixer.Stop(voice => voice.Item.Id == id);
    }

    public static void Stop(SoundChannel channel)
    {
        if (channel == SoundChannel.Music) awaited = null;
        Mixer.Stop(voice => voice.Channel == channel);
    }

    public static void StopCategory(string category) => Mixer.Stop(voice => voice.Item.Category == category);

    /// <summary>The volume of a category; 1 unless set. At 0 its sounds still play, unheard.</summary>
    public static float VolumeOf(string category) => Mixer.VolumeOf(category);
    public static void SetVolume(string category, float volume) => Mixer.SetVolume(category, volume);

    /// <summary>Something was plugged in. Sound follows the player to other devices by itself, but not from none at all to the first.</summary>
    internal static async Task Welcome()
    {
        if (Speaker.HasDevice) return;
        await Wait.RealSeconds(2); // SDL can hang if the system changes its choice, as between the parts of a headset, while a device opens
        if (!Speaker.HasDevice) Speaker.Open();
    }

    /// <summary>Lets sounds run their course when no loudspeaker asks for them.</summary>
    internal static void Advance()
    {
        if (!Speaker.IsOpen) Mixer.Skip(Time.RealDelta);
    }

    internal static void Reset()
    {
        items.Clear();
        Asked.Clear();
        awaited = null;
        Mixer = new();
    }
}
