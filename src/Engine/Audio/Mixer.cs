namespace Engine;

/// <summary>Adds up all that sounds. The loudspeaker asks for it on a thread of its own; nothing here makes garbage.</summary>
sealed class Mixer
{
    public const int Rate = 44100;

    const int MostOfOneId = 8;
    const float Ceiling = .96f, Recovery = 1 / (.25f * Rate);

    /// <summary>Music steps back quickly and returns unnoticed.</summary>
    const float SteppingBackPerSecond = 4, ReturningPerSecond = 1;

    /// <summary>Sounds leave room for a crowd of them; what is heard in a usual moment is brought up by so much.</summary>
    const float Gain = 1.6f;

    readonly Lock gate = new();
    readonly Voice[] voices = new Voice[40];
    readonly Dictionary<string, float> volumes = [];
    long started;
    float room = 1, ducking = 1;
    bool wasPaused;

    public Mixer()
    {
        for (int i = 0; i < voices.Length; i++) voices[i] = new();
    }

    /// <summary>Holds everything still.</summary>
    public bool IsPaused { get; set; }

    public float Volume { get; set; } = 1;

    /// <summary>What is left of the music's volume; it gets there within a moment. Sounds that take the stage push it lower while they last.</summary>
    public float MusicShare { get; set; } = 1;

    public float VolumeOf(string category)
    {
        lock (gate) return volumes.GetValueOrDefault(category, 1);
    }

    public void SetVolume(string category, float volume)
    {
        lock (gate) volumes[category] = volume;
    }

    public PlayingSound Play(SoundItem item, SoundClip clip, SoundChannel channel, float volume, float pitch, float delay, float start)
    {
        lock (gate)
        {
            int same = 0;
            foreach (var other in voices)
                if (other is not { IsBusy: true, IsEnding: false }) continue;
                else if (channel != SoundChannel.Default && other.Channel == channel) other.End();
                else if (other.Item.Id == item.Id) same++;
            if (same >= Math.Clamp(item.Voices, 1, MostOfOneId)) Oldest(item.Id)?.End();
            var voice = Array.Find(voices, static voice => !voice.IsBusy) ?? Oldest() ?? voices[0];
            voice.Start(item, clip, channel, ++started, volume, pitch);
            voice.Place(start, delay, Level(voice));
            return new(voice);
        }
    }

    /// <summary>The one that has been playing longest: of an id, or of all effects.</summary>
    Voice? Oldest(string? id = null)
    {
        Voice? oldest = null;
        foreach (var voice in voices)
            if (voice.IsBusy && (id == null ? voice.Channel == SoundChannel.Default : voice.Item.Id == id && !voice.IsEnding)
                && !(oldest?.Order < voice.Order)) oldest = voice;
        return oldest;
    }

    public void Stop(Func<Voice, bool> which)
    {
        lock (gate)
            foreach (var voice in voices)
                if (voice.IsBusy && which(voice)) voice.End();
    }

    /// <summary>The ids of what can be heard, oldest first; what is paused does not count.</summary>
    public string[] Playing(Func<Voice, bool> which)
    {
        lock (gate)
            return [.. voices.Where(voice => voice is { IsBusy: true, IsEnding: false, IsPaused: false } && which(voice))
                .OrderBy(voice => voice.Order).Select(voice => voice.Item.Id)];
    }

    public bool IsPlaying(string id)
    {
        lock (gate)
            foreach (var voice in voices)
                if (voice is { IsBusy: true, IsEnding: false, IsPaused: false } && voice.Item.Id == id) return true;
        return false;
    }

    /// <summary>Fills a stretch of stereo sound, left and right in turn, and moves on by as much.</summary>
    public void Mix(Span<float> into)
    {
        into.Clear();
        bool isPaused = IsPaused;
        if (isPaused && wasPaused) return;
        wasPaused = isPaused; // the first stretch of a pause still sounds, so that it fades instead of breaking off
        lock (gate)
        {
            float seconds = into.Length / 2f / Rate, share = MusicShare;
            foreach (var voice in voices)
                if (voice is { IsBusy: true, IsEnding: false, IsPaused: false } && Level(voice) > 0) share = Math.Min(share, voice.Item.MusicShare);
            ducking += Math.Clamp(share - ducking, -SteppingBackPerSecond * seconds, ReturningPerSecond * seconds);
            foreach (var voice in voices)
                if (voice.IsBusy) voice.AddTo(into, isPaused ? 0 : Level(voice));
        }
        Limit(into);
    }

    /// <summary>Moves on without a listener, which costs next to nothing.</summary>
    public void Skip(double seconds)
    {
        if (IsPaused) return;
        lock (gate)
            foreach (var voice in voices)
                if (voice.IsBusy) voice.Skip(seconds);
    }

    float Level(Voice voice) =>
        voice.Item.Volume * voice.Volume * Volume * volumes.GetValueOrDefault(voice.Item.Category, 1)
        * (voice.Channel == SoundChannel.Music ? ducking : 1) * Gain;

    /// <summary>Turns everything down as soon as it gets too loud and slowly up again, so that a crowd of sounds keeps its shape.</summary>
    void Limit(Span<float> mix)
    {
        for (int i = 0; i < mix.Length; i += 2)
        {
            float peak = MathF.Max(MathF.Abs(mix[i]), MathF.Abs(mix[i + 1]));
            room = MathF.Min(room + Recovery, 1);
            if (peak * room > Ceiling) room = Ceiling / peak;
            mix[i] *= room;
            mix[i + 1] *= room;
        }
    }
}
