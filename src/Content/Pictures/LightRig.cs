using System.Numerics;

namespace Content.Pictures;

/// <summary>Sun, sky and floor light of a picture. Colours are linear light, not screen colours.</summary>
public sealed record LightRig
{
    public Vector3 SunWay { get; init; } = Vector3.Normalize(new(-.40f, .70f, .80f));
    public Vector3 SunColour { get; init; } = new(.98f, .93f, .84f);
    public Vector3 SkyColour { get; init; } = new(.72f, .71f, .74f);
    public Vector3 GroundColour { get; init; } = new(.60f, .50f, .50f);

    /// <summary>Blur of shadow edges, and how far neighbours darken each other, in units of the scene.</summary>
    public float ShadowSoft { get; init; } = .014f;
    public float NearnessRadius { get; init; } = .35f;

    /// <summary>One warm lamp without shadows, for scenes with a lit room. Black switches it off.</summary>
    public Vector3 LampPlace { get; init; }
    public Vector3 LampColour { get; init; }
    public float LampReach { get; init; } = 1;
}
