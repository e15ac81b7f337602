namespace Content.Modelling;

/// <summary>
/// What a solid says about one point: the distance to its surface (negative inside) and the paint there.
/// <paramref name="Share"/> of the paint's colour (0 to 1) is replaced by <paramref name="Blush"/>; this is how gradients are made.
/// </summary>
public readonly record struct Sample(float Distance, Paint Paint, int Blush = 0, float Share = 0);
