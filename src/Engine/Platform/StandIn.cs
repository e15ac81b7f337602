namespace Engine;

/// <summary>
/// An outside service that a desktop does not have. The player answers in its place, in a plain window; scripts and tests give the answers
/// beforehand. Without a window the first choice is taken.
/// </summary>
public sealed class StandIn
{
    readonly string[] known;
    readonly Queue<string> given = [];
    string? last;

    /// <summary>Puts what the windows say into the player's language. The engine itself speaks English.</summary>
    public static Func<string, string> Translate { get; set; } = text => text;

    /// <summary>A plain window is open. It hears the back key, so nothing behind it should.</summary>
    public static bool IsAsking => Scenes.FindAll<PlainWindow>().Count > 0;

    /// <param name="known">All answers there are, those included that only a script gives.</param>
    internal StandIn(params string[] known)
    {
        this.known = known;
        StaticState.OnReset(() => Answer(), outlivesRestart: true);
    }

    /// <summary>Gives the next answers; the last one stays for all that follow. Without any the player is asked again.</summary>
    public void Answer(params string[] answers)
    {
        foreach (string answer in answers)
            if (!known.Contains(answer)) throw new ArgumentException($"\"{answer}\" is no answer here; there are {string.Join(", ", known)}.");
        given.Clear();
        foreach (string answer in answers) given.Enqueue(answer);
        last = answers.LastOrDefault();
    }

    /// <summary>What was given for this time; null when the player decides.</summary>
    internal string? Next() => given.TryDequeue(out string? next) ? next : last;

    /// <summary>Never answers within the call. The last choice is the one that changes nothing.</summary>
    internal Task<string> Ask(string title, string text, params string[] choices) => Ask(() => PlainWindow.Ask(title, text, choices), choices[0]);

    /// <param name="window">Asks the player.</param>
    /// <param name="otherwise">The answer when there is no window to ask in.</param>
    internal async Task<string> Ask(Func<Task<string>> window, string otherwise)
    {
        await Wait.NextFrame();
        return Next() ?? (Host.HasWindow ? await window() : otherwise);
    }
}
