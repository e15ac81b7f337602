using System.Globalization;

namespace App;

/// <summary>What can be said when the program is started.</summary>
sealed record Options
{
    public const string Help = """
        ./play [options]
          --stage N           straight into stage N
          --hole N            straight into level N of the hole battle
          --scene NAME        one showcase scene; "list" names them
          --seed N            makes the run repeatable
          --size WxH          window size in pixels
          --quality low|high  by default low on machines without a graphics card
          --language XX       en, kr, cn_t, jp, de, ru, es, pt or fr
          --server ADDRESS    another back end than the game's own, as HOST:PORT
          --receipt-key HEX   opens the simulated store at that back end, which must have the same ReceiptKey
          --offline           no back end at all
          --data FOLDER       another place for everything that is saved
          --full-screen
          --windowless        the same program without window and sound, as fast as it goes
          --steady            every frame counts as 1/60 s, however long it takes to draw
          --script FILE       plays the file (- is standard input) and quits
          --all-events        also those that players don't get yet; for development builds
          --verbose           logs everything
        """;

    public int? Stage { get; private set; }
    public int? Hole { get; private set; }
    public string? Scene { get; private set; }
    public int? Seed { get; private set; }
    public (int, int)? Size { get; private set; }
    public bool? LowQuality { get; private set; }
    public LanguageManager.eLanguage? Language { get; private set; }
    public string? Server { get; private set; }
    public byte[]? ReceiptKey { get; private set; }
    public bool Offline { get; private set; }
    public string? Data { get; private set; }
    public bool FullScreen { get; private set; }
    public bool Windowless { get; private set; }
    public bool Steady { get; private set; }
    public string? Script { get; private set; }
    public bool AllEvents { get; private set; }
    public bool Verbose { get; private set; }
    public bool WantsHelp { get; private set; }

    /// <summary>Throws a <see cref="FormatException"/> that says what is wrong.</summary>
    public static Options Read(string[] words)
    {
        var options = new Options();
        for (int i = 0; i < words.Length; i++)
        {
            string option = words[i];
            string Next() => ++i < words.Length ? words[i] : throw new FormatException($"{option} needs a value.");
            int Number(string text) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number)
                ? number : throw new FormatException($"{option} needs a number, not \"{text}\".");
            switch (option)
            {
                case "--stage": options.Stage = Number(Next()); break;
                case "--hole": options.Hole = Number(Next()); break;
                case "--scene": options.Scene = Next(); break;
                case "--seed": options.Seed = Number(Next()); break;
                case "--size":
                    string[] sides = Next().Split('x');
                    if (sides.Length != 2) throw new FormatException("--size needs something like 540x960.");
                    options.Size = (Number(sides[0]), Number(sides[1]));
                    break;
                case "--quality":
                    options.LowQuality = Next() switch
                    {
                        "low" => true,
                        "high" => false,
                        var other => throw new FormatException($"--quality is low or high, not \"{other}\"."),
                    };
                    break;
                case "--language":
                    options.Language = Enum.TryParse(Next(), out LanguageManager.eLanguage language) && Enum.IsDefined(language) && language != 0
                        ? language : throw new FormatException($"There are no texts in \"{words[i]}\".");
                    break;
                case "--server": options.Server = Next(); break;
                case "--receipt-key":
                    try { options.ReceiptKey = Convert.FromHexString(Next()); }
                    catch (FormatException) when (i < words.Length) { throw new FormatException("--receipt-key needs hexadecimal digits."); }
                    break;
                case "--offline": options.Offline = true; break;
                case "--data": options.Data = Next(); break;
                case "--full-screen": options.FullScreen = true; break;
                case "--windowless": options.Windowless = true; break;
                case "--steady": options.Steady = true; break;
                case "--script":
                    options.Script = Next();
                    if (options.Script != "-" && !File.Exists(options.Script)) throw new FormatException($"There is no script {options.Script}.");
                    break;
                case "--all-events": options.AllEvents = true; break;
                case "--verbose": options.Verbose = true; break;
                case "--help": options.WantsHelp = true; break;
                default: throw new FormatException($"There is no option {option}.\n{Help}");
            }
        }
        return options;
    }
}
