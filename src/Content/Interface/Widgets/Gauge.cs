namespace Content.Interface;

/// <summary>A bar that shows how far something has come, with a text on it if you like.</summary>
public sealed class Gauge : Drawn
{
    readonly Widget fill;
    readonly Label label;
    float share;

    public Gauge(Tone tone, At place, float share = 0, string text = "") : base(Meters.Gauge, place)
    {
        float rim = Meters.GaugeRim * Rect.SizeDelta.Y;
        Add(new Widget(At.Fill(rim, rim, rim, rim), "Groove") { (fill = new Drawn(Meters.Fill(tone), At.Fill())) });
        var words = new Words(text, Kit.Count.At(Rect.SizeDelta.Y * .62f), At.Fill());
        Add(words);
        label = words.Label;
        Share = share;
    }

    public float Share
    {
        get => share;
        set
        {
            share = Math.Clamp(value, 0, 1);
            fill.Active = share > 0;
            // Never shorter than round.
            float least = fill.Rect.Height / MathF.Max(((UIRect)fill.Rect.Parent!).Width, 1);
            fill.Rect.AnchorMax = new(MathF.Max(share, MathF.Min(least, 1)), 1);
        }
    }

    public string Text { get => label.Text; set => label.Text = value; }
}
