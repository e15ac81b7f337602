using System.Globalization;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using static SDL.SDL3;

namespace Engine;

/// <summary>What the program may know about the machine it runs on.</summary>
public static class Device
{
    sealed class Identity
    {
        public string Id { get; set; } = "";
    }

    /// <summary>One is enough. Without any, the game would take this for a new device, on which nothing was played.</summary>
    static readonly JsonFile<Identity>[] identities = [new("device.json"), new("device.copy.json")];

    /// <summary>Random, made once for each data folder.</summary>
    public static string Id
    {
        get
        {
            string id = identities.Select(file => file.Value.Id).FirstOrDefault(id => id is { Length: > 0 }) ?? RandomNumberGenerator.GetHexString(32, lowercase: true);
            foreach (var file in identities.Where(file => file.Value.Id != id))
            {
                file.Value.Id = id;
                file.Save();
            }
            return id;
        }
    }

    public static string Model { get; } = OperatingSystem.IsWindows() ? "Windows PC" : OperatingSystem.IsMacOS() ? "Mac" : "Linux PC";
    public static string System => RuntimeInformation.OSDescription;
    public static int ProcessorCount => Environment.ProcessorCount;

    public static string Processor { get; } =
        Environment.GetEnvironmentVariable("PROCESSOR_IDENTIFIER") ?? CpuInfo("model name") ?? $"{RuntimeInformation.ProcessArchitecture}";

    /// <summary>0 when unknown.</summary>
    public static int ProcessorMegahertz { get; } =
        double.TryParse(CpuInfo("cpu MHz"), CultureInfo.InvariantCulture, out double clock) ? (int)clock : 0;

    public static int MemoryMegabytes => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>Whether the machine brings up a keyboard on its screen, which hides the lower half, wherever the player types.</summary>
    public static bool HasScreenKeyboard => Host.HasWindow && SDL_HasScreenKeyboardSupport();

    /// <summary>The graphics card, its interface and its largest texture; empty without a window.</summary>
    public static (string Name, string Version, int LargestTexture) Graphics => Host.HasWindow ? graphics ??= Samples.Describe() : ("", "", 0);
    static (string, string, int)? graphics;

    /// <summary>The one that the user likes best to read the system's own texts in.</summary>
    public static SystemLanguage Language => language ??= PreferredLanguage();
    static SystemLanguage? language;

    static unsafe SystemLanguage PreferredLanguage()
    {
        if (OperatingSystem.IsLinux())
        {
            // SDL would pass over the first two.
            var set = ((string[])["LC_ALL", "LC_MESSAGES", "LANG"]).Select(Environment.GetEnvironmentVariable).FirstOrDefault(name => name is { Length: > 0 });
            return set?.Split('.', '@')[0].Split('_') is [var code, .. var rest] ? LanguageOf(code, rest.FirstOrDefault()) : SystemLanguage.Unknown;
        }
        using var preferred = SDL_GetPreferredLocales();
        return preferred is { Count: > 0 } ? LanguageOf(Text(preferred[0].language), Text(preferred[0].country)) : SystemLanguage.Unknown;

        static string? Text(byte* text) => Marshal.PtrToStringUTF8((nint)text);
    }

    /// <param name="code">Such as "de".</param>
    /// <param name="country">Such as "AT"; some systems name the script in its place.</param>
    internal static SystemLanguage LanguageOf(string? code, string? country) => code switch
    {
        "af" => SystemLanguage.Afrikaans,
        "ar" => SystemLanguage.Arabic,
        "eu" => SystemLanguage.Basque,
        "be" => SystemLanguage.Belarusian,
        "bg" => SystemLanguage.Bulgarian,
        "ca" => SystemLanguage.Catalan,
        "cs" => SystemLanguage.Czech,
        "da" => SystemLanguage.Danish,
        "nl" => SystemLanguage.Dutch,
        "en" => SystemLanguage.English,
        "et" => SystemLanguage.Estonian,
        "fo" => SystemLanguage.Faroese,
        "fi" => SystemLanguage.Finnish,
        "fr" => SystemLanguage.French,
        "de" => SystemLanguage.German,
        "el" => SystemLanguage.Greek,
        "he" or "iw" => SystemLanguage.Hebrew,
        "hu" => SystemLanguage.Hungarian,
        "is" => SystemLanguage.Icelandic,
        "id" => SystemLanguage.Indonesian,
        "it" => SystemLanguage.Italian,
        "ja" => SystemLanguage.Japanese,
        "ko" => SystemLanguage.Korean,
        "lv" => SystemLanguage.Latvian,
        "lt" => SystemLanguage.Lithuanian,
        "no" or "nb" or "nn" => SystemLanguage.Norwegian,
        "pl" => SystemLanguage.Polish,
        "pt" => SystemLanguage.Portuguese,
        "ro" => SystemLanguage.Romanian,
        "ru" => SystemLanguage.Russian,
        "sh" or "sr" or "hr" or "bs" => SystemLanguage.SerboCroatian,
        "sk" => SystemLanguage.Slovak,
        "sl" => SystemLanguage.Slovenian,
        "es" => SystemLanguage.Spanish,
        "sv" => SystemLanguage.Swedish,
        "th" => SystemLanguage.Thai,
        "tr" => SystemLanguage.Turkish,
        "uk" => SystemLanguage.Ukrainian,
        "vi" => SystemLanguage.Vietnamese,
        "hi" => SystemLanguage.Hindi,
        "zh-Hant" => SystemLanguage.ChineseTraditional, // so on a Mac
        "zh-Hans" => SystemLanguage.ChineseSimplified,
        "zh" when country is "Hant" or "TW" or "HK" or "MO" => SystemLanguage.ChineseTraditional,
        "zh" => country == null ? SystemLanguage.Chinese : SystemLanguage.ChineseSimplified,
        _ => SystemLanguage.Unknown,
    };

    static string? CpuInfo(string key)
    {
        const string file = "/proc/cpuinfo";
        return File.Exists(file) ? File.ReadLines(file).FirstOrDefault(line => line.StartsWith(key, StringComparison.Ordinal))?.Split(':')[^1].Trim() : null;
    }
}
