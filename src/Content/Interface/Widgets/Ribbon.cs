namespace Content.Interface;

/// <summary>A title on a ribbon.</summary>
public sealed class Ribbon : Drawn
{
    public Ribbon(Tone tone, At place, string title = "", bool isShort = false) : base(Ribbons.Name(tone, isShort), place)
    {
        var art = Picture.Art!;
        float scale = Rect.SizeDelta.Y / art.Height;
        var words = new Words(title, Kit.Title.On(tone).At((art.Height - art.Inside.Top - art.Inside.Bottom) * scale * .62f), Inside);
        Add(words);
        Title = words.Label;
        Title.LeastSize = Kit.LeastTitle;
    }

    public Label Title { get; }
}
