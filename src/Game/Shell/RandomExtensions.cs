namespace Dunnick.Common;

/// <summary>Draws from a random source of one's own.</summary>
public static class RandomExtensions
{
    public static float Next(this Random random, float min, float max) => (float)(random.NextDouble() * (max - min)) + min;
    public static float Next(this Random random, float max) => (float)(random.NextDouble() * max);

    public static long Next(this Random random, long min, long max)
    {
        if (min >= max) throw new ArgumentOutOfRangeException(nameof(max), "max must be > min!");
        ulong drawn = (uint)random.Next() | (ulong)(uint)random.Next() << 32;
        return min + (long)(drawn % (ulong)(max - min));
    }

    public static void Shuffle<T>(this Random random, IList<T> list)
    {
        for (int n = list.Count; n > 1;)
        {
            int k = random.Next(n--);
            (list[n], list[k]) = (list[k], list[n]);
        }
    }
}
