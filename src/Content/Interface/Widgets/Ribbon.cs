namespace Content.Interface;

/// <summary>A title on a ribbon.</summary>
public sealed class Ribbon : Drawn
{
    public Ribbon(Tone tone, At place, string title = "", bool isShort = false) : base(Ribbons.Name(tone, isShort), place)
    {
        var art = Picture.Art!;
        float scale = Rect.SizeDelta.Y / art.Height;
        var (left, top, right, bottom) = art.Inside;
        var words = new Words(title, Kit.Title.On(tone).At((art.Height - top - bottom) * scale * .62f),
            At.Fill(left * scale, top * scale, right * scale, bottom * scale));
        Add(words);
        Title = words.Label;
    }

    public Label Title { get; }
}
