using System.Runtime.InteropServices;

namespace App;

/// <summary>
/// .NET ends a program at once on a Linux machine that has no library for languages, or whose language has a name that is none. The game needs
/// neither: it brings its own texts.
/// </summary>
static class SystemLanguages
{
    const int OldestLibrary = 50, NewestLibrary = 110;

    /// <summary>Must come before anything is written or read as a number, a date or a text in some order.</summary>
    public static void DoWithoutBroken()
    {
        if (OperatingSystem.IsLinux() && !(IsLanguage(Chosen) && HasLibrary())) AppContext.SetSwitch("System.Globalization.Invariant", true);
    }

    static string Chosen =>
        ((string[])["LC_ALL", "LC_MESSAGES", "LANG"]).Select(Environment.GetEnvironmentVariable).FirstOrDefault(name => name is { Length: > 0 }) ?? "C";

    /// <summary>Whether it is something like "de_DE.UTF-8", "sr_RS@latin" or "C".</summary>
    internal static bool IsLanguage(string name) =>
        name.Split('.', '@')[0] is var language && (language == "C" || language.Split('_', '-').All(part => part.Length > 1 && part.All(char.IsAsciiLetterOrDigit)));

    static bool HasLibrary()
    {
        for (int version = NewestLibrary; version >= OldestLibrary; version--)
            if (NativeLibrary.TryLoad($"libicuuc.so.{version}", out _)) return true;
        return false;
    }
}
