using Content.Modelling;

namespace Content.Props;

/// <summary>One of the ten colours a prop can have. With red or green blindness some are alike; no stage has the same thing in two of those.</summary>
public readonly record struct PropColour(string Name, int Rgb)
{
    public static readonly PropColour
        Black = new("Black", 0x586B8E), Blue = new("Blue", 0x1994FB), Brown = new("Brown", 0x683214), Green = new("Green", 0x2BD264),
        Orange = new("Orange", 0xFF8F00), Pink = new("Pink", 0xFF89AB), Purple = new("Purple", 0x7B41D6), Red = new("Red", 0xF02C2A),
        White = new("White", 0xF6F3EC), Yellow = new("Yellow", 0xF9E22C);

    /// <summary>The tint of lids, bands and second parts: one third mixed with white.</summary>
    public int Lighter => Each(channel => channel + (255 - channel) / 3);

    /// <summary>The tint of pockets, grooves and undersides.</summary>
    public int Darker => Each(channel => channel * 18 / 25);

    /// <summary>Whether dark details stand out on it better than light ones.</summary>
    public bool IsLight => this == White || this == Yellow || this == Pink || this == Orange || this == Green;

    public static implicit operator int(PropColour colour) => colour.Rgb;
    public static implicit operator Paint(PropColour colour) => new(colour.Rgb);

    /// <summary>The colour for a two-letter code as the shelves write it: "Rd", "Bl".</summary>
    internal static PropColour Of(string code) => code switch
    {
        "Bk" => Black,
        "Bl" => Blue,
        "Br" => Brown,
        "Gn" => Green,
        "Or" => Orange,
        "Pk" => Pink,
        "Pu" => Purple,
        "Rd" => Red,
        "Wh" => White,
        "Ye" => Yellow,
        _ => throw new ArgumentException($"No colour has the code {code}."),
    };

    int Each(Func<int, int> change) => change(Rgb >> 16) << 16 | change(Rgb >> 8 & 255) << 8 | change(Rgb & 255);
}
