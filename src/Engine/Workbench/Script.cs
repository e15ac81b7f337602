using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>
/// Plays the program from a text, one command a line: wait, until, tap, press, move, release, key, type, shot, dump, measure, set, try, restart, quit.
/// Empty lines and those that begin with # are passed over. The first command that fails ends the program with 1, unless it stands behind <c>try</c>.
/// Exceptions in the log let the script go on, and the program ends with 1 too.
/// <c>until KEY=VALUE SECONDS COMMAND</c> tries a command again and again until it has led there.
/// </summary>
public sealed class Script(TextReader lines)
{
    static readonly Dictionary<string, Action<string>> switches = new()
    {
        ["safe-area"] = value =>
        {
            var sides = value.Split(',').Select(Number).ToArray();
            Screen.SafeArea = new(sides[0], sides[1], sides[2], sides[3]);
        },
        ["dots-per-inch"] = value => Screen.DotsPerInch = Number(value),
        ["time-scale"] = value => Time.Scale = Number(value),
        ["proof"] = value => KeptProof.IsRunning = OnOff(value),
        ["clock-offset"] = value => Time.Clock.OffsetMilliseconds = (long)(double.Parse(value, CultureInfo.InvariantCulture) * 1000),
        ["focus"] = value => Application.SetFocused(OnOff(value)),
        ["network"] = value => Network.IsCutOff = !OnOff(value),
        ["store"] = Answers(Store.Purchases),
        ["store-opening"] = Answers(Store.Openings),
        ["adverts"] = Answers(Adverts.Showings),
        ["adverts-load"] = value => Adverts.CanLoad = OnOff(value),
        ["sign-in"] = Answers(SignIn.Answers),
        ["social-network"] = Answers(SocialNetwork.Requests),
        ["review"] = Answers(Review.Answers),
        ["notifications"] = value => Notifications.IsAllowed = OnOff(value),
    };

    static readonly Dictionary<string, KeyCode> keys = new()
    {
        ["escape"] = KeyCode.Back, ["enter"] = KeyCode.Enter, ["backspace"] = KeyCode.Erase, ["delete"] = KeyCode.Delete, ["left"] = KeyCode.Left, ["right"] = KeyCode.Right,
        ["home"] = KeyCode.Home, ["end"] = KeyCode.End, ["all"] = KeyCode.SelectAll, ["copy"] = KeyCode.Copy, ["cut"] = KeyCode.Cut, ["paste"] = KeyCode.Paste,
    };

    /// <summary>The next answers of a service, with commas between them; the last one stays. Nothing: the player is asked again.</summary>
    static Action<string> Answers(StandIn service) =>
        value => service.Answer(value.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries));

    static bool OnOff(string value) => value switch
    {
        "on" => true,
        "off" => false,
        _ => throw new Failure($"\"{value}\" is neither on nor off"),
    };

    sealed class Failure(string message) : Exception(message);

    /// <summary>Adds something that <c>set NAME VALUE</c> changes.</summary>
    public static void Switch(string name, Action<string> set) => switches[name] = set;

    public static void Set(string name, string value)
    {
        if (!switches.TryGetValue(name, out var set)) throw new Failure($"there is no switch {name}; there are {string.Join(", ", switches.Keys)}");
        set(value);
    }

    /// <summary>The soft restart of <c>restart</c>; the game says what that is.</summary>
    public static Action? Restart { get; set; }

    /// <summary>Whoever lets a script play may work in other windows meanwhile.</summary>
    internal static bool IsPlaying { get; private set; }

    /// <summary>
    /// Plays to the end and quits. The settings at the top hold when this call returns, everything else begins with the next frame: called before the
    /// game starts, it moves the clock before anybody has read it.
    /// </summary>
    public async Task Run()
    {
        int exceptions = 0;
        Log.Written += Count;
        IsPlaying = true;
        try { await Play(); }
        finally
        {
            IsPlaying = false;
            Log.Written -= Count;
        }
        if (exceptions == 0) return;
        Console.Error.WriteLine($"The log has {exceptions} exceptions.");
        Application.Quit(1);

        void Count(LogEntry entry)
        {
            if (entry.Level == LogLevel.Exception) Interlocked.Increment(ref exceptions);
        }
    }

    async Task Play()
    {
        bool begun = false;
        for (int number = 1; lines.ReadLine() is { } line; number++)
        {
            line = line.Trim();
            if (line.Length == 0 || line[0] == '#') continue;
            if (!begun && !line.StartsWith("set "))
            {
                begun = true;
                await Wait.NextFrame();
            }
            try { await Do(line); }
            catch (Exception error)
            {
                Console.Error.WriteLine($"Line {number}, \"{line}\": {(error is Failure ? error.Message : error.ToString())}");
                Application.Quit(1);
                return;
            }
            if (Application.IsQuitting) return;
        }
        Application.Quit();
    }

    static async Task Do(string line)
    {
        var (command, rest) = line.IndexOf(' ') is var space and > 0 ? (line[..space], line[(space + 1)..].Trim()) : (line, "");
        string[] words = rest.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        switch (command)
        {
            case "wait": await Pass(Number(rest)); break;
            case "until": await Until(words[0], words.Length > 1 ? Number(words[1]) : 10, string.Join(' ', words.Skip(2))); break;
            case "tap":
                await Wait.Input();
                var (pixel, area) = (Find(rest), Screen.Area);
                Touches.Press(0, pixel);
                await Wait.Input();
                // What the press has done to the target must not take the finger off it; a window that is being resized must.
                Touches.Release(0, Screen.Area == area ? pixel : Find(rest));
                await Wait.NextFrame();
                await Wait.NextFrame();
                break;
            case "press" or "move" or "release":
                await Wait.Input();
                var (finger, place) = AtFinger(rest);
                if (command == "press") Touches.Press(finger, place);
                else if (command == "move") Touches.Move(finger, place);
                else Touches.Release(finger, place);
                await Wait.NextFrame();
                break;
            case "key" when keys.TryGetValue(rest, out var key): Keys.Press(key); await Wait.NextFrame(); break;
            case "key": throw new Failure($"there is no key {rest}; there are {string.Join(", ", keys.Keys)}");
            case "type": Keys.Type(rest); await Wait.NextFrame(); break;
            case "shot":
                await Wait.NextFrame();
                await Wait.Until(() => Painting.AllReady);
                await Picture.Save(rest);
                break;
            case "dump": File.WriteAllText(rest, Dump.Take().ToJsonString(new() { WriteIndented = true })); break; // not awaited: frames would pass
            case "measure": Console.WriteLine($"{await FrameCost.Measure(),5:0} ms  {rest}"); break;
            case "set": Set(words[0], string.Join(' ', words[1..])); break;
            case "try":
                try { await Do(rest); }
                catch (Exception error) { Log.Info($"\"{rest}\" failed, as it may: {error.Message}"); }
                break;
            case "restart":
                (Restart ?? throw new Failure("nothing here can start again"))();
                await Wait.NextFrame();
                break;
            case "quit": Application.Quit(); break;
            default: throw new Failure("this command is unknown");
        }
    }

    /// <summary>Game time. While that stands still real time counts, or a paused game would never end it.</summary>
    static async Task Pass(float seconds)
    {
        do await Wait.NextFrame();
        while ((seconds -= Time.Delta > 0 ? Time.Delta : Time.RealDelta) > 0);
    }

    /// <param name="meanwhile">A command to try again and again until then.</param>
    static async Task Until(string wanted, float seconds, string meanwhile)
    {
        int equals = wanted.IndexOf('=');
        if (equals < 0) throw new Failure("until needs key=value");
        var (key, value) = (wanted[..equals], wanted[(equals + 1)..]);
        double end = Time.Real + seconds;
        while (Dump.Read(key) != value)
        {
            if (Time.Real >= end) throw new Failure($"after {seconds} s {key} is {Dump.Read(key) ?? "missing"}");
            if (meanwhile.Length > 0) await Do($"try {meanwhile}");
            await Wait.NextFrame();
        }
    }

    /// <summary>A place as <c>X,Y</c> in canvas units from the top left, or the middle of a named thing that lies free.</summary>
    static Vector2 Find(string place)
    {
        if (place.Split(',') is [var x, var y] && TryNumber(x, out float across) && TryNumber(y, out float down))
            return new Vector2(across, Canvas.FullSize.Y - down) * Canvas.PixelsPerUnit;
        if (Targets.Find(place) is not { } target) throw new Failure($"there is no {place} to tap");
        if (!target.IsReachable) throw new Failure($"{place} is covered by {Pointer.HitAt(target.Pixel)?.Name ?? "something"}");
        return target.Pixel;
    }

    /// <summary>A finger's number, 0 unless it is said, and a place; without one the finger is meant to stay where it is.</summary>
    static (int Finger, Vector2 Place) AtFinger(string rest)
    {
        string first = rest.Split(' ')[0], place = rest;
        if (int.TryParse(first, NumberStyles.None, CultureInfo.InvariantCulture, out int finger)) place = rest[first.Length..].Trim();
        if (place.Length > 0) return (finger, Find(place));
        foreach (var touch in Touches.Current)
            if (touch.Id == finger) return (finger, touch.Position);
        throw new Failure($"finger {finger} is not down");
    }

    static bool TryNumber(string text, out float number) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number);

    static float Number(string text) => TryNumber(text, out float number) ? number : throw new Failure($"\"{text}\" is no number");
}
