using Content.Interface;
using Engine;

namespace Dunnick.InGame.UI;

/// <summary>The plate with the stage's number. Chilies sit on the corners of a hard one, and a note says what they mean.</summary>
static class LevelPlate
{
    public static Widget Build(out Label level, out Dictionary<Difficulty, SceneObject> plates)
    {
        var badge = new Widget(At.TopLeft(252, 96, 30, 34), "Level");
        plates = [];
        foreach (var difficulty in (Difficulty[])[Difficulty.Normal, Difficulty.Hard, Difficulty.VeryHard])
            badge.Add(plates[difficulty] = Plate(difficulty));
        badge.Add(new Words(out level, Kit.Title.At(44), At.Fill(24, 8, 24, 22)));
        return badge;
    }

    static Widget Plate(Difficulty difficulty)
    {
        var tone = difficulty.Tone(usual: Tone.Violet);
        var plate = new Widget(At.Fill(), tone.Name) { new Drawn(Buttons.Name(tone), At.Fill()) };
        foreach (var chili in difficulty.Chilies(88, aside: 44, up: 28)) plate.Add(chili);
        if (difficulty.Warning() is { Length: > 0 } warning) plate.Add(new Badge(tone, At.Bottom(228, 46, -18), warning));
        return plate;
    }
}
