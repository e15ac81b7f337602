/*
 * Pairs icon names with layers and turns each pair into an Art that draws a stored bitmap. A layer
 * carries a delegate, so listing All models nothing: a draw asks PictureStore for the name, and
 * Compose builds and paints the solids where the picture has yet to be made. PropIcons and
 * StillLifes use Baked too, so their names share the store with these and must not collide.
 */
using Content.Interface;
using Content.Modelling;
using Content.Pictures;
using Content.Props;
using SkiaSharp;
using static Content.Icons.Boosters;
using static Content.Icons.Things;
using static Content.Icons.Treasures;
using static Content.Modelling.Palette;

namespace Content.Icons;

/// <summary>Every icon by its name. Names of items stand in the design tables: never change them.</summary>
public static class IconShelf
{
    public const string Level = "Icon_Level";

    /// <summary>
    /// Side of a finished icon in pixels; a layer's X, Y and Size are fractions of it, so a Size of
    /// .52 gives 133 pixels.
    /// </summary>
    const int Size = 256;

    /// <summary>
    /// Must stand above Recipes: static fields are initialised in the order of the text, and
    /// Recipes reads both.
    /// </summary>
    static readonly IconLayer
        Loop = new(Endless, .70f, .80f, .52f) { Yaw = 0, Pitch = 0 },
        More = new(Treasures.Plus, .76f, .76f, .42f) { Yaw = 0, Pitch = 0 };

    /// <summary>
    /// Layers are painted from first to last, so a sign such as Loop comes last to lie on top. Star
    /// and Padlock need a lambda, because a method group with parameters, even optional ones, does
    /// not convert to Func&lt;Solid&gt;.
    /// </summary>
    static readonly (string Name, IconLayer[] Layers)[] Recipes =
    [
        ("Item_Gold", [Of(Coin)]),
        ("Item_Heart", [Of(() => Heart())]),
        ("Item_Fan", [Of(Fan)]),
        ("Item_Spring", [Of(Spring)]),
        ("Item_IceGun", [Of(IceGun)]),
        ("Item_Vacuum", [Of(Vacuum)]),
        ("Item_Sandglass", [Prop("Booster_Time")]),
        ("Item_Rocket", [Prop("Booster_Rocket", -34)]),
        ("Item_Rocket_Ad", [Prop("Booster_Rocket_AD", -34)]),
        ("Item_HeartInf", [Of(() => Heart()), Loop]),
        ("Item_SandglassInf", [Prop("Booster_Time"), Loop]),
        ("Item_RocketInf", [Prop("Booster_Rocket", -34), Loop]),
        ("Item_TicketX2", [Prop("Ticket_1", 24) with { X = .45f, Y = .36f, Size = .84f },
            Prop("Ticket_3", 6) with { X = .56f, Y = .66f, Size = .84f }]),
        ("Item_HeartCap", [Of(() => Heart()), More]),
        ("Item_Box1", [Of(() => Gift(0xF0457F, Yellow))]),
        ("Item_Box2", [Of(() => Gift(0xFFC02C, 0xE8372F))]),
        ("Item_Box3", [Of(FilmGift)]),
        ("Item_Pass", [Of(PassCard)]),
        ("Item_NoAds", [new(Film, .5f, .5f, .86f), new(Ban) { Yaw = 0, Pitch = 0 }]),
        ("Item_SkipAds", [new(Film, .46f, .44f, .9f), new(Things.Forward, .70f, .74f, .52f) { Yaw = 0, Pitch = 0 }]),
        ("Item_Info", [Of(Tag)]),

        ("Ticket_Red", [Prop("Ticket_1", 16)]),
        ("Ticket_Green", [Prop("Ticket_2", 16)]),
        ("Ticket_Blue", [Prop("Ticket_3", 16)]),
        ("Ticket_Purple", [Prop("Ticket_4", 16)]),

        ("Coins_1", [Of(Handful)]),
        ("Coins_2", [Of(MoneyBag)]),
        ("Coins_3", [Of(Jar)]),
        ("Coins_4", [Of(CoinCrate)]),
        ("Coins_5", [Of(CoinCart)]),
        ("Coins_6", [Of(Vault)]),

        ("Chest", [Of(() => Chest())]),
        ("Chest_Open", [new(CoinChest) { Pitch = 18 }]),
        ("StarChest", [Of(StarChest)]),
        ("StarChest_Open", [new(OpenStarChest) { Pitch = 18 }]),

        ("Icon_Home", [Of(House)]),
        ("Icon_Shop", [Of(ShopStall)]),
        ("Icon_Packs", [Of(Album)]),
        ("Icon_Team", [Of(Friends)]),
        ("Icon_Ranking", [Of(Podium)]),
        ("Icon_Coins", [Of(Coins)]),
        ("Icon_Gem", [Of(Gem)]),
        ("Icon_Trophy", [Of(() => Trophy())]),
        ("Icon_Rank1", [Of(() => Medal(Gold, DeepGold, 0xFFE27A))]),
        ("Icon_Rank2", [Of(() => Medal(0xD9E0EC, 0xA9B4CC, White))]),
        ("Icon_Rank3", [Of(() => Medal(0xE89A58, 0xC2713A, 0xFFD2A0))]),
        ("Icon_Star", [Of(() => Star())]),
        ("Icon_Star_Empty", [Of(() => Star(0xA79CC8))]),
        ("Icon_Crown", [Of(Crown)]),
        ("Icon_Calendar", [Of(Calendar)]),
        ("Icon_Film", [Of(Film)]),
        ("Icon_Target", [Of(Target)]),
        ("Icon_PrizeWheel", [Of(PrizeWheel)]),
        ("Icon_Streak", [Of(Flame)]),
        ("Icon_Clock", [Of(() => StopWatch())]),
        ("Icon_Padlock", [Of(() => Padlock())]),
        ("Icon_Padlock_Open", [Of(() => Padlock(open: true))]),
        ("Icon_Key", [Of(Key)]),
        ("Icon_Gear", [Of(Gear)]),
        ("Icon_Letter", [Of(Letter)]),
        ("Icon_Bell", [Of(Bell)]),
        ("Icon_Magnifier", [Of(Magnifier)]),
        ("Icon_Sound", [Of(Loudspeaker)]),
        ("Icon_Music", [Of(Note)]),
        ("Icon_Vibration", [Of(Phone)]),
        ("Icon_Hint", [Of(Bulb)]),
        ("Icon_Globe", [Of(Globe)]),
        ("Icon_Shield", [Of(Shield)]),
        ("Icon_Pencil", [Of(Pencil)]),
        ("Icon_Question", [Of(Question)]),
        ("Icon_Like", [Of(ThumbUp)]),
        ("Icon_Hand", [new(Hand) { Yaw = 0, Pitch = 0 }]),
        ("Icon_Flag", [Of(() => Flag())]),
        ("Icon_Broom", [Of(Broom)]),
        ("Icon_Magnet", [Of(Magnet)]),
        ("Icon_Snowflake", [Of(Snowflake)]),
        (Level, [new(Tray) { Yaw = 0, Pitch = 34 }]),
        ("Race_Cart", [new(RacingCart) { Yaw = 8 }]),
        ("Icon_Heart_Broken", [Of(BrokenHeart)]),
        ("Rabbit_Waving", [Of(Mascot.Waving)]),
        ("Rabbit_Standing", [Of(Mascot.Standing)]),
        ("Rabbit_Cheering", [Of(Mascot.Cheering)]),
        ("Rabbit_Flying", [Of(Mascot.Flying)]),
        ("Rabbit_Falling", [Of(Mascot.Falling)]),
        ("Icon_Endless", [new(Endless) { Yaw = 0, Pitch = 0 }]),
    ];

    /// <summary>
    /// Stores the delegate without calling it, so modelling waits until Compose.
    /// </summary>
    static IconLayer Of(Func<Solid> recipe) => new(recipe);

    /// <summary>Things that also lie on the field look the same here.</summary>
    static IconLayer Prop(string name, float lean = 0) => new(() => PropCatalogue.Get(name).Recipe().Turn(0, 0, lean));

    /// <summary>
    /// Lazy: each enumeration makes new Art objects, while the pictures are found again by name.
    /// </summary>
    public static IEnumerable<Art> All => Recipes.Select(recipe => Baked(recipe.Name, Size, Size, () => Compose(recipe.Layers)));

    /// <summary>A picture that is made once and then only loaded.</summary>
    internal static Art Baked(string name, int width, int height, Func<SKBitmap> make, float bleed = 0) =>
        new(name, width, height, canvas =>
    {
        // Disposed after each draw, so the store has to hand out an image that the caller owns.
        using var picture = PictureStore.Get(name, make);
        // The negative inset widens the target by bleed on each side: 256 with a bleed of 10 runs
        // from -10 to 266.
        canvas.DrawImage(picture, SKRect.Create(width, height).Inset(-bleed),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    })
        { Bleed = Borders.All(bleed) };

    /// <summary>
    /// The caller owns the bitmap that comes back.
    /// </summary>
    static SKBitmap Compose(IconLayer[] layers)
    {
        // A single layer of full size is painted directly and its X and Y are ignored; another
        // Size, or a pair as in Item_NoAds, goes through the canvas below.
        if (layers is [{ Size: 1 } only]) return IconPainter.Paint(only.Recipe(), Size, only.Yaw, only.Pitch);
        var whole = new SKBitmap(new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Premul));
        whole.Erase(SKColors.Transparent);
        using var canvas = new SKCanvas(whole);
        foreach (var layer in layers)
        {
            // The line width comes from the whole icon, not from the layer, so a small sign gets
            // an outline as thick as that of the thing beside it.
            using var part = IconPainter.Paint(layer.Recipe(), (int)(Size * layer.Size), layer.Yaw, layer.Pitch,
                line: Size * IconPainter.Line);
            // X and Y name the layer's centre, but DrawBitmap wants the top left corner: the first
            // ticket of Item_TicketX2 starts at 256 * .45 - 215 / 2 = 7.7 from the left.
            canvas.DrawBitmap(part, Size * layer.X - part.Width / 2f, Size * layer.Y - part.Height / 2f, SKSamplingOptions.Default);
        }
        return whole;
    }
}
