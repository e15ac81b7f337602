using System.Globalization;
using System.Runtime.InteropServices;
using System.Security.Cryptography;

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
    static SystemLanguage? language;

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
    public static bool HasScreenKeyboard => Host.HasWindow && SDL.SDL3.SDL_HasScreenKeyboardSupport();

    /// <summary>The graphics card, its interface and its largest texture; empty without a window.</summary>
    public static (string Name, string Version, int LargestTexture) Graphics => Host.HasWindow ? graphics ??= Samples.Describe() : ("", "", 0);
    static (string, string, int)? graphics;

    /// <summary>The language the system is set to, unless a start option says otherwise.</summary>
    public static SystemLanguage Language
    {
        get => language ?? LanguageOf(CultureInfo.InstalledUICulture.Name);
        set => language = value;
    }

    static Device() => StaticState.OnReset(() => language = null, outlivesRestart: true);

    /// <summary>From a name such as "de" or "zh-TW".</summary>
    public static SystemLanguage LanguageOf(string culture)
    {
        string[] parts = culture.Split('-', '_');
        return parts[0] switch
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
            "zh" when parts.Any(part => part is "Hant" or "TW" or "HK" or "MO") => SystemLanguage.ChineseTraditional,
            "zh" => parts.Length > 1 ? SystemLanguage.ChineseSimplified : SystemLanguage.Chinese,
            _ => SystemLanguage.Unknown,
        };
    }

    static string? CpuInfo(string key)
    {
        const string file = "/proc/cpuinfo";
        return File.Exists(file) ? File.ReadLines(file).FirstOrDefault(line => line.StartsWith(key, StringComparison.Ordinal))?.Split(':')[^1].Trim() : null;
    }
}
