using System.Diagnostics;

namespace Engine;

/// <summary>Opens addresses in the browser or the mail program: only those the build's settings name.</summary>
public static class Links
{
    static readonly HashSet<string> allowed = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>What was opened, for tests. Without a window nothing else happens.</summary>
    public static Journal<string> Opened { get; } = new(50);

    static Links() => StaticState.OnReset(() =>
    {
        allowed.Clear();
        Opened.Clear();
    }, outlivesRestart: true);

    /// <summary>Lets all pages of a site, or mails to an address, be opened.</summary>
    public static void Allow(string address)
    {
        if (Target(address) is { } target) allowed.Add(target);
        else throw new ArgumentException($"\"{address}\" is no web or mail address.");
    }

    /// <summary>Nobody lives at this address. It stands where a build has not been given a page of its own yet.</summary>
    const string Placeholder = "example.com";

    /// <summary>False, with an entry in the log, when the address may not or cannot be opened.</summary>
    public static bool Open(string address)
    {
        if (Target(address) is not { } target || !allowed.Contains(target))
        {
            Log.Error($"The settings don't know the address \"{address}\".");
            return false;
        }
        Opened.Add(address);
        if (!Host.HasWindow) return true;
        if (new Uri(address).Host == Placeholder)
        {
            PlainWindow.Ask("This page isn't there yet", "It opens here once the game is published.", "OK").RunAlone();
            return true;
        }
        try
        {
            Process.Start(new ProcessStartInfo(new Uri(address).AbsoluteUri) { UseShellExecute = true })?.Dispose();
            return true;
        }
        catch (Exception error) when (error is System.ComponentModel.Win32Exception or InvalidOperationException)
        {
            Log.Exception(error, address);
            return false;
        }
    }

    /// <summary>The site or the mail address that it leads to; null for everything else.</summary>
    static string? Target(string address) => Uri.TryCreate(address, UriKind.Absolute, out var uri)
        ? uri.Scheme switch
        {
            "http" or "https" => $"{uri.Scheme}://{uri.Authority}",
            "mailto" when uri.UserInfo != "" && uri.Host != "" => $"mailto:{uri.UserInfo}@{uri.Host}",
            _ => null,
        }
        : null;
}
