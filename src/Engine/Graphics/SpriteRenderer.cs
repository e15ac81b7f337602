using System.Numerics;

namespace Engine;

/// <summary>Shows a picture in the world, on the plane of its object.</summary>
public sealed class SpriteRenderer : Renderer
{
    public Sprite? Sprite { get; set; }
    public Colour Colour { get; set; } = Colour.White;

    /// <summary>Adds its light to what is behind: for glows.</summary>
    public bool IsGlowing { get; set; }

    public override Bounds Bounds => new Bounds(new(-HalfSize, 0), new(HalfSize, 0)).Moved(Transform.World);

    Vector2 HalfSize => (Sprite?.Size ?? default) / (2 * Sprite.PixelsPerUnit);

    private protected override bool IsSeenBy(Camera camera) => Sprite != null && Colour.A > 0 && base.IsSeenBy(camera);

    private protected override void Draw(QuadBatch batch) =>
        batch.Draw(Sprite!, Transform.Shown, Rect.Between(-HalfSize, HalfSize), Colour, IsGlowing);
}
