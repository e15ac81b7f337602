using System.Numerics;

namespace Engine;

/// <summary>
/// How the particles of one kind are born, move and look. Lengths are units of the object that throws them, so an effect on a canvas counts
/// in canvas units and a larger object has a larger effect.
/// </summary>
public sealed record ParticleRecipe
{
    // ---- how many -------------------------------------------------------------------------------------------------

    /// <summary>So many at once, at the start of each round.</summary>
    public int Burst { get; init; }

    /// <summary>So many a second after that.</summary>
    public float Rate { get; init; }

    /// <summary>Seconds of one round.</summary>
    public float Duration { get; init; } = 1;

    /// <summary>Begins again until it is stopped.</summary>
    public bool Loops { get; init; }

    /// <summary>Seconds until the first round.</summary>
    public float Delay { get; init; }

    /// <summary>Goes on while the game's time stands still.</summary>
    public bool IsReal { get; init; }

    // ---- where they are born and how they move --------------------------------------------------------------------

    public ParticleForm Form { get; init; }

    /// <summary>The middle of the form, seen from the object.</summary>
    public Vector3 Middle { get; init; }

    /// <summary>Half the sides of the form.</summary>
    public Vector3 Area { get; init; }

    /// <summary>All places and movements lie in the plane of the picture, as on a canvas.</summary>
    public bool IsFlat { get; init; }

    public Vector3 Direction { get; init; } = Vector3.UnitY;

    /// <summary>Degrees to every side of the direction; 180: anywhere.</summary>
    public float Spread { get; init; } = 180;

    /// <summary>Flies away from the middle of the form instead.</summary>
    public bool FliesOutwards { get; init; }

    public Between Speed { get; init; } = 1;

    /// <summary>The share of speed that is lost in a second.</summary>
    public float Drag { get; init; }

    /// <summary>Change of speed in a second.</summary>
    public Vector3 Pull { get; init; }

    /// <summary>Particles move along with their object instead of staying where they are.</summary>
    public bool IsAttached { get; init; }

    /// <summary>
    /// Degrees a second that attached particles circle around their object's upright axis; on a canvas, around its middle.
    /// </summary>
    public float Orbit { get; init; }

    // ---- how they look --------------------------------------------------------------------------------------------

    /// <summary>Each particle takes one of them.</summary>
    public Sprite[] Sprites { get; init; } = [Texture.White];

    /// <summary>Each particle takes one of them.</summary>
    public Colour[] Colours { get; init; } = [Colour.White];

    /// <summary>Adds light instead of covering what is behind.</summary>
    public bool IsGlowing { get; init; }

    /// <summary>Seconds.</summary>
    public Between Life { get; init; } = 1;

    /// <summary>Height of the picture.</summary>
    public Between Size { get; init; } = .2f;

    /// <summary>Size over its life, from 0 to 1, as a share of the above.</summary>
    public Curve Growth { get; init; } = Curve.Through((0, 1), (1, 1));

    /// <summary>Opacity over its life.</summary>
    public Curve Fade { get; init; } = Curve.Through((0, 1), (.6f, 1), (1, 0));

    /// <summary>Degrees at birth.</summary>
    public Between Angle { get; init; }

    /// <summary>Degrees a second.</summary>
    public Between Spin { get; init; }

    /// <summary>Degrees a second that it turns over and over, like paper or a coin in the air.</summary>
    public Between Flip { get; init; }

    /// <summary>Points the picture where it flies and draws it out by this many seconds of its way. Null: it turns freely.</summary>
    public float? Stretch { get; init; }
}
