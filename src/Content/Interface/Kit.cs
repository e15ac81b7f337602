using SkiaSharp;

namespace Content.Interface;

/// <summary>The measures of the whole interface: colours, text styles, distances and times. Screens take them from here only.</summary>
public static class Kit
{
    // ---- colours --------------------------------------------------------------------------------------------------

    /// <summary>The darkest colour there is: outlines, shadows, small labels. Nothing is black.</summary>
    public static readonly SKColor Plum = Strokes.Rgb(0x4A2B58);

    /// <summary>Lies over the blurred screen behind a popup.</summary>
    public static readonly SKColor Dim = Strokes.Rgb(0x2E1A4E).WithAlpha(168);

    /// <summary>A quiet field on cream that groups things, and the same on violet.</summary>
    public static readonly SKColor Sand = Strokes.Rgb(0xF5E1C0), Lilac = Strokes.Rgb(0xD8D9FA);

    public static readonly SKColor Table = Strokes.Rgb(0x9AA4F4), Star = Strokes.Rgb(0xB0B8F8);

    // ---- text -----------------------------------------------------------------------------------------------------

    /// <summary>Big words on ribbons and results.</summary>
    public static readonly TextLook Title = new(64, SKColors.White, Strokes.Rgb(0xFFE9A8), Plum, .20f, .08f);

    /// <summary>Words on buttons, sized to <see cref="ButtonText"/> of the face.</summary>
    public static readonly TextLook Button = new(54, SKColors.White, SKColors.White, Plum, .17f, .06f);

    /// <summary>Numbers on counters, goals and badges.</summary>
    public static readonly TextLook Count = new(38, SKColors.White, SKColors.White, Plum, .20f, .05f);

    /// <summary>Text on light panels; plain, never with an outline.</summary>
    public static readonly TextLook Body = new(36, Strokes.Rgb(0x6B4A78), Strokes.Rgb(0x6B4A78), Plum);

    public static readonly TextLook Caption = new(26, Strokes.Rgb(0x866A92), Strokes.Rgb(0x866A92), Plum);

    /// <summary>A word inside a body text that matters: prices, what is lost.</summary>
    public static readonly SKColor Stress = Strokes.Rgb(0xE0475A);

    /// <summary>Text height on a button, as a share of its face.</summary>
    public const float ButtonText = .46f;

    /// <summary>A line that is too wide is drawn smaller, down to this share of its size.</summary>
    public const float LeastText = .7f;

    // ---- distances, on a canvas 1080 wide -------------------------------------------------------------------------

    public const float PopupWidth = 920, Margin = 40, Gap = 24, SmallGap = 12, LeastTouch = 96;
    public const float ButtonHeight = 130, LargeButtonHeight = 172, RoundButton = 100, CounterHeight = 76, GaugeHeight = 50;
    public const float CellSize = 160, EventSize = 132, PopupBlur = 7;

    // ---- motion, in seconds ---------------------------------------------------------------------------------------

    public const float ButtonDown = .06f, ButtonUp = .18f;
    public const float PopupIn = .3f, PopupOut = .16f, ContentStep = .04f, ContentIn = .22f;
    public const float TabChange = .24f, Breath = 1.8f;
    public const float CoinFlight = .65f, CoinStep = .045f;
    public const float PropRise = .11f, PropFlight = .36f, PropLand = .14f, MakeRoom = .12f, CloseGap = .16f, CloseGapStep = .03f;
    public const float MergeSlide = .16f, MergePop = .2f, RackWarning = .9f, LastSeconds = 1;

    // ---- motion, as scales ----------------------------------------------------------------------------------------

    public const float PopupFrom = .8f, PopupTo = .92f, ContentFrom = .7f, BreathTo = 1.03f, LastSecondsTo = 1.1f, ButtonOvershoot = .04f;
}
