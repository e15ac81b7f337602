namespace Content.Effects;

/// <summary>How particles grow and fade over their life, the same in all effects.</summary>
static class Course
{
    public static readonly Curve
        // Appears with a hop, stays solid, and shrinks away: toys don't turn to mist.
        Toy = Curve.Through((0, .3f), (.14f, 1.1f), (.55f, 1), (1, 0)),

        // Comes and goes.
        Twinkle = Curve.Through((0, 0), (.35f, 1), (1, 0)),

        // Keeps its size and leaves at the very end.
        Lasting = Curve.Through((0, .6f), (.1f, 1), (.8f, 1), (1, 0)),

        // Spreads from the middle, as rings and flashes do.
        Wave = Curve.Through((0, .2f), (.5f, .85f), (1, 1)),

        // Swells a little, as clouds do.
        Cloud = Curve.Through((0, .5f), (.35f, 1), (1, .5f)),

        // Opacity of what never fades.
        Solid = Curve.Through((0, 1), (1, 1)),

        // Opacity of what thins out from the start.
        Thinning = Curve.Through((0, .95f), (1, 0));
}
