namespace Engine;

/// <summary>Blurs all that has been drawn before it, for what lies behind a popup.</summary>
/// <param name="radius">Canvas units.</param>
public sealed class Blur(float radius) : Graphic
{
    public override void Draw(QuadBatch batch, float opacity) => batch.DrawBlurred(radius * Canvas.PixelsPerUnit, Colour.Faded(opacity));
}
