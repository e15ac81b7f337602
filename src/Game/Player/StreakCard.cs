/*
 * Builds a card once and afterwards changes only the widgets it has kept: the crate's picture, the
 * bars and the count. The constructor reads no streak, so UpdateView has to run before the card
 * shows the player's wins, and again after they change.
 */
using Content.Interface;
using Engine;

/// <summary>Levels won in a row: the crate fills with each win, and the bars beside it count them.</summary>
sealed class StreakCard : Spotlit
{
    readonly Widget[] goWinningStreakBars = new Widget[WinningStreak.Most];
    readonly Image winningStreakImg;
    readonly Label txtWinCount;

    public StreakCard(At place) : base(Tone.Yellow, place, x: -250)
    {
        var crate = new Drawn("UI_Streak_0", At.Left(320, 320, -8, 38));
        winningStreakImg = crate.Picture;
        Add(crate);
        Add(new Words("Start_Streak".Localize(), Kit.Title.On(Tone.Yellow).At(48), At.TopLeft(368, 66, 316, 42), TextAlign.Left));
        var bars = new Widget(At.BottomLeft(430, 54, 320, 54), "Bars") { new Row(12) };
        for (int i = 0; i < goWinningStreakBars.Length; i++)
            bars.Add(new Drawn(Meters.Gauge, At.Group(104, 46)) { (goWinningStreakBars[i] = new Drawn(Meters.Fill(Tone.Green), At.Fill(4, 4, 4, 4))) });
        bars.Add(new Words(out txtWinCount, Kit.Count.On(Tone.Yellow).At(44), At.Group(80, 54)));
        Add(bars);
    }

    /// <summary>Shows the player's streak as it is now.</summary>
    public void UpdateView()
    {
        int wins = WinningStreak.Length;
        // With 3 wins the bars 0 to 2 are on. Length is capped at Most, so a longer streak lights
        // all bars and asks for no picture beyond the one numbered Most.
        foreach (var (i, bar) in goWinningStreakBars.Index()) bar.Active = i < wins;
        winningStreakImg.Art = ArtCatalogue.Find($"UI_Streak_{wins}");
        txtWinCount.Text = $"{wins}/{WinningStreak.Most}";
    }
}
