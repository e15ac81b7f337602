namespace Engine;

/// <summary>One of the mixer's places for a sound. It is used again and again; <see cref="Turn"/> tells its users apart.</summary>
sealed class Voice
{
    /// <summary>How far the gain may move from one sample to the next: at once for the ear, but without a click.</summary>
    const float Slew = 1 / (.005f * Mixer.Rate);

    double at;
    int delay;
    float gain;

    public SoundItem Item { get; private set; } = null!;
    public SoundClip Clip { get; private set; } = null!;
    public SoundChannel Channel { get; private set; }
    public int Turn { get; private set; }

    /// <summary>When it was started, counted over all voices.</summary>
    public long Order { get; private set; }

    public bool IsBusy { get; private set; }

    /// <summary>Stopped, and only fading out.</summary>
    public bool IsEnding { get; private set; }

    public bool IsPaused { get; set; }
    public float Volume { get; set; }
    public float Pitch { get; set; }

    public void Start(SoundItem item, SoundClip from, SoundChannel on, long order, float volume, float pitch)
    {
        (Item, Clip, Channel, Order, Volume, Pitch) = (item, from, on, order, volume, pitch);
        (IsBusy, IsEnding, IsPaused) = (true, false, false);
        Turn++;
    }

    /// <summary>Where in the clip and how many seconds from now it begins.</summary>
    public void Place(float start, float wait, float level)
    {
        at = MathF.Max(start, 0) * Clip.Rate;
        delay = (int)(MathF.Max(wait, 0) * Mixer.Rate);
        gain = start > 0 || Clip.Loop ? 0 : level; // in the middle of a clip, and where a loop closes, the wave does not begin at rest
    }

    public void End() => IsEnding = true;

    /// <summary>Adds its part to the mix, which alternates left and right.</summary>
    public void AddTo(Span<float> mix, float level)
    {
        if (delay > 0 && (IsEnding || IsPaused))
        {
            IsBusy = !IsEnding;
            return;
        }
        int first = Math.Min(delay, mix.Length / 2);
        delay -= first;
        if (IsEnding || IsPaused) level = 0;
        var samples = Clip.Samples;
        int channels = Clip.Channels, length = samples.Length / channels;
        double step = Pitch * Clip.Rate / (double)Mixer.Rate;
        for (int i = first * 2; i < mix.Length; i += 2)
        {
            if (at >= length)
            {
                if (!Clip.Loop || length == 0)
                {
                    IsBusy = false;
                    return;
                }
                at %= length;
            }
            gain += Math.Clamp(level - gain, -Slew, Slew);
            if (gain == 0 && (IsEnding || IsPaused)) break;
            int here = (int)at, next = here + 1 < length ? here + 1 : Clip.Loop ? 0 : here;
            float share = (float)(at - here), scale = gain / short.MaxValue;
            float left = samples[here * channels] * (1 - share) + samples[next * channels] * share;
            float right = channels == 1 ? left : samples[here * channels + 1] * (1 - share) + samples[next * channels + 1] * share;
            mix[i] += left * scale;
            mix[i + 1] += right * scale;
            at += step;
        }
        if (IsEnding && gain == 0) IsBusy = false;
    }

    /// <summary>Moves on as if it had been heard. Whoever is stopped ends at once, as there is nothing to fade.</summary>
    public void Skip(double seconds)
    {
        if (IsEnding) IsBusy = false;
        if (IsEnding || IsPaused) return;
        double frames = seconds * Mixer.Rate - delay;
        delay = (int)Math.Max(-frames, 0);
        at += Math.Max(frames, 0) * Pitch * Clip.Rate / Mixer.Rate;
        int length = Clip.Samples.Length / Clip.Channels;
        if (at < length) return;
        if (Clip.Loop && length > 0) at %= length;
        else IsBusy = false;
    }
}
