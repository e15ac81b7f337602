namespace Engine;

/// <summary>A handle to one sound that was started. Once it is over, or when nothing could be started, its switches do nothing.</summary>
public readonly struct PlayingSound
{
    readonly Voice? voice;
    readonly int turn;

    internal PlayingSound(Voice voice)
    {
        this.voice = voice;
        turn = voice.Turn;
    }

    Voice? Live => voice is { IsBusy: true, IsEnding: false } && voice.Turn == turn ? voice : null;

    internal SoundClip? Clip => Live?.Clip;

    public bool IsOver => Live == null;

    public float Pitch
    {
        get => Live?.Pitch ?? 0;
        set { if (Live is { } live) live.Pitch = value; }
    }

    public float Volume
    {
        get => Live?.Volume ?? 0;
        set { if (Live is { } live) live.Volume = value; }
    }

    public bool IsPaused
    {
        get => Live?.IsPaused ?? false;
        set { if (Live is { } live) live.IsPaused = value; }
    }

    public void Stop() => Live?.End();
}
