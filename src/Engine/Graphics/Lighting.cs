using System.Numerics;

namespace Engine;

/// <summary>
/// All the light of one place: a sun with soft shadows, the sky above, the floor that throws light back, and perhaps one lamp. Colours are linear
/// light, not screen colours.
/// </summary>
public sealed record Lighting
{
    readonly Vector3 sunWay = Vector3.Normalize(new(-.4f, 1, -.4f));

    /// <summary>The direction towards the sun.</summary>
    public Vector3 SunWay
    {
        get => sunWay;
        init => sunWay = Vector3.Normalize(value);
    }

    public Vector3 SunColour { get; init; } = Vector3.One;
    public Vector3 SkyColour { get; init; } = new(.64f);
    public Vector3 GroundColour { get; init; } = new(.5f);

    /// <summary>Shadows fall within this distance to every side of <see cref="ShadowCentre"/>. 0: no shadows.</summary>
    public float ShadowReach { get; init; } = 10;
    public Vector3 ShadowCentre { get; init; }

    /// <summary>How far the edge of a shadow runs out, in world units.</summary>
    public float ShadowSoftness { get; init; } = .035f;

    /// <summary>Things that lie closer than this take light from one another. 0: they don't.</summary>
    public float Nearness { get; init; } = .9f;

    /// <summary>A warm point of light without shadows.</summary>
    public Vector3 LampColour { get; init; }
    public Vector3 LampPlace { get; init; }

    /// <summary>How far the lamp's light goes. 0: there is no lamp.</summary>
    public float LampReach { get; init; }
}
