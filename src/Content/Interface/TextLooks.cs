namespace Content.Interface;

/// <summary>Text on the parts of the kit.</summary>
public static class TextLooks
{
    /// <summary>On a coloured part the text's edge takes the part's own ink.</summary>
    public static TextLook On(this TextLook look, Tone tone) => look with { Edge = tone.Ink };
}
