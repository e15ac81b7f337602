/*
 * Shows the current language and moves through the list in a ring, handing the neighbour's value
 * to the language manager.
 */
using Content.Interface;
using Engine;
using static LanguageManager;

/// <summary>The language of the game, by its own name, between two arrows.</summary>
public sealed class LanguageChoice : Widget
{
    static readonly eLanguage[] all = [.. Enum.GetValues<eLanguage>().Except([eLanguage.none])];

    public LanguageChoice() : base(At.Group(780, 98), "Language")
    {
        Add(new Drawn("Icon_Globe", At.Left(84, 84, 24)));
        Add(new Words("Setting_Language".Localize(), Kit.Body.At(42), At.Fill(130, 0, 410, 0), TextAlign.Left));
        Add(new Widget(At.Right(380, 84, 20), "Choice")
        {
            new SignButton(Tone.Blue, Sign.Back, At.Left(80, 80), new UCButton(Previous)),
            new Words("Setting_LanguageName".Localize(), Kit.Body.At(40), At.Fill(92, 0, 92, 0)),
            new SignButton(Tone.Blue, Sign.Forward, At.Right(80, 80), new UCButton(Next)),
        });
    }

    /// <summary>
    /// A step back is written as a step forward by one less than the length, since % keeps a minus
    /// sign: with five languages, index 0 gives (0 + 4) % 5 = 4, the last.
    /// </summary>
    static void Previous() => Move(all.Length - 1);
    static void Next() => Move(1);

    static void Move(int by) => LanguageManager.Inst.ChangeLanguage(all[(Array.IndexOf(all, LanguageManager.Inst.language) + by) % all.Length]);
}
