using Content.Icons;
using Content.Interface;

namespace Content.Scenery;

/// <summary>Pictures that fill the screen, and what belongs to them. They are taller than the usual window; show their middle.</summary>
public static class Backdrops
{
    public const string Lobby = "Back_Lobby", Sea = "Back_Challenge", Heaven = "Back_Jetpack", Title = "Logo", Box = "Challenge_Box",
        Goal = "Challenge_Goal";

    /// <summary>Covers between scenes, counted from 1.</summary>
    public static string Cover(int number) => $"Back_Cover{number}";
    public static int CoverCount => Covers.Count;

    public static IEnumerable<Art> All =>
    [
        IconShelf.Baked(Lobby, LobbyScene.Width, LobbyScene.Height, LobbyScene.Paint),
        .. Covers.All,
        new(Sea, Covers.Width, Covers.Height, canvas => Challenge.Sea(canvas, Covers.Width, Covers.Height)),
        new(Heaven, Covers.Width, Covers.Height, canvas => Sky.Paint(canvas, Covers.Width, Covers.Height, Covers.Height)),
        IconShelf.Baked(Title, Logo.Size, Logo.Size, Logo.Paint),
        IconShelf.Baked(Box, Challenge.Wide, Challenge.High, () => Challenge.Box(golden: false)) with { Inside = Challenge.Deck },
        IconShelf.Baked(Goal, Challenge.Wide, Challenge.High, () => Challenge.Box(golden: true)) with { Inside = Challenge.Deck },
    ];
}
