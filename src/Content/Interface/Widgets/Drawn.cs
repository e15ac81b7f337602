namespace Content.Interface;

/// <summary>A widget that shows one picture of the <see cref="ArtCatalogue"/>; what lies in it comes on top.</summary>
public class Drawn : Widget
{
    public Drawn(string art, At place, bool catchesTouches = false) : base(place, art)
    {
        Picture = new(ArtCatalogue.Find(art) ?? throw new ArgumentException($"There is no drawing \"{art}\"."), catchesTouches);
        Add(Picture);
    }

    public Image Picture { get; }

    /// <summary>The part of the picture that is free for others, as a place in this widget.</summary>
    public At Inside
    {
        get
        {
            var art = Picture.Art!;
            var (left, top, right, bottom) = art.Inside;
            float scale = art.Slice is { Top: 0, Bottom: 0 } ? Rect.SizeDelta.Y / art.Height : 1;
            return At.Fill(left * scale, top * scale, right * scale, bottom * scale);
        }
    }
}
