namespace Engine;

/// <summary>Several clips played together once, each on a track that can be muted by its name.</summary>
public sealed class Timeline(params Clip[] tracks) : Component
{
    readonly HashSet<string> muted = [];
    (Clip Track, SceneObject?[] Targets)[] playing = [];
    float time = -1;

    public float Length => tracks.Max(track => track.Length);
    public bool IsPlaying => time >= 0;

    public void Mute(string track, bool mute = true)
    {
        if (mute) muted.Add(track);
        else muted.Remove(track);
    }

    public void Play()
    {
        time = 0;
        playing = [.. tracks.Where(track => !muted.Contains(track.Name)).Select(track => (track, track.Bind(Object)))];
        foreach (var (track, targets) in playing) track.Pose(targets, 0);
    }

    public void Stop() => time = -1;

    protected override void OnEnable() => Animations.Add(this);
    protected override void OnDisable() => Animations.Remove(this);

    internal void Advance()
    {
        if (time < 0 || Time.Delta == 0) return;
        float before = time, now = time + Time.Delta;
        bool first = before == 0, last = now >= Length;
        time = now;
        foreach (var (track, targets) in playing)
        {
            track.Pose(targets, MathF.Min(now, track.Length));
            foreach (var moment in track.Events)
                if ((moment.Time > before || first) && (moment.Time <= now || last)) moment.Fire(Object);
        }
        if (last && time == now) time = -1;
    }
}
