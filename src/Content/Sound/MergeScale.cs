namespace Content.Sound;

/// <summary>The sounds of three props merging: each one climbs a step while they follow quickly.</summary>
public sealed class MergeScale
{
    /// <summary>Seconds after which the climb starts again from below. Who looks before each tap merges every five or six.</summary>
    const double Patience = 8;

    /// <summary>Once the climb is over, so many of the highest notes go round: a whole scale, or one would hear the top over and over.</summary>
    const int Round = 5;

    internal static readonly string[] Notes = ["C5", "D5", "E5", "G5", "A5", "C6", "D6", "E6"];

    double last = double.NegativeInfinity;
    int step;

    /// <summary>The sound for a merge at this time in seconds.</summary>
    public string Next(double now)
    {
        step = now - last > Patience ? 0 : step + 1 < Notes.Length ? step + 1 : Notes.Length - Round;
        last = now;
        return Id(step);
    }

    internal static string Id(int step) => $"sfx_ingame_prop_merge_{step + 1}";
}
