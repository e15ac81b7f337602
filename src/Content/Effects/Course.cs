namespace Content.Effects;

/// <summary>How particles grow and fade over their life, the same in all effects.</summary>
static class Course
{
    public static readonly Curve
        /// <summary>Appears with a hop, stays solid, and shrinks away: toys don't turn to mist.</summary>
        Toy = Curve.Through((0, .3f), (.14f, 1.1f), (.55f, 1), (1, 0)),

        /// <summary>Comes and goes.</summary>
        Twinkle = Curve.Through((0, 0), (.35f, 1), (1, 0)),

        /// <summary>Keeps its size and leaves at the very end.</summary>
        Lasting = Curve.Through((0, .6f), (.1f, 1), (.8f, 1), (1, 0)),

        /// <summary>Spreads from the middle, as rings and flashes do.</summary>
        Wave = Curve.Through((0, .2f), (.5f, .85f), (1, 1)),

        /// <summary>Swells a little, as clouds do.</summary>
        Cloud = Curve.Through((0, .5f), (.35f, 1), (1, .5f)),

        /// <summary>Opacity of what never fades.</summary>
        Solid = Curve.Through((0, 1), (1, 1)),

        /// <summary>Opacity of what thins out from the start.</summary>
        Thinning = Curve.Through((0, .95f), (1, 0));
}
