namespace Engine;

/// <summary>Up to 32 named layers. Cameras draw some of them; the physics asks which ones meet.</summary>
public static class Layers
{
    static readonly string?[] names = new string?[32];
    static readonly uint[] meets = new uint[32];

    public const int Default = 0;

    static Layers()
    {
        names[Default] = "Default";
        meets[Default] = 1;
    }

    /// <summary>The number of a layer, given out at the first mention of its name.</summary>
    public static int Number(string name)
    {
        int at = Array.IndexOf(names, name);
        if (at >= 0) return at;
        at = Array.IndexOf(names, null);
        if (at < 0) throw new InvalidOperationException($"No layer left for \"{name}\".");
        names[at] = name;
        return at;
    }

    public static string Name(int layer) => names[layer] ?? "";

    /// <summary>A set of layers, for cameras and queries.</summary>
    public static uint Mask(params ReadOnlySpan<string> layers)
    {
        uint mask = 0;
        foreach (string name in layers) mask |= 1u << Number(name);
        return mask;
    }

    /// <summary>Says with whom the bodies of a layer collide, in both directions. Counts from the next physics step on.</summary>
    public static void Collide(string layer, params ReadOnlySpan<string> with)
    {
        int one = Number(layer);
        foreach (string name in with)
        {
            int other = Number(name);
            meets[one] |= 1u << other;
            meets[other] |= 1u << one;
        }
    }

    public static bool Meet(int one, int other) => (meets[one] >> other & 1) != 0;
}
