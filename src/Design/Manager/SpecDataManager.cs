using Brasswick.SpecData.Velmo;
using Brasswick.SpecData.Velmo.Generator;
using Engine;
using Zanth.Pattern;

/// <summary>The game's design data: tables, options and texts.</summary>
[GeneratorSpecDataManager(EnumSpecDataManagerType.JSON_ENGINE)]
public sealed class SpecDataManager : Singleton<SpecDataManager>, IManager, ISpecDataManager
{
    readonly Dictionary<string, SpecLocalize> _dicLocalize = [];
    DesignTables options = DesignTables.Empty;
    string? source;

    public DesignTables Tables { get; private set; } = DesignTables.Empty;
    public bool IsInitialized { get; private set; }
    public bool IsLoaded { get; private set; }

    public bool Initialize()
    {
        ManagerController.Inst.Add(this);
        return IsInitialized = true;
    }

    /// <summary>Forgets options and texts; the tables stay until the next document.</summary>
    public void Dispose()
    {
        ManagerController.Inst.Remove(this);
        options = DesignTables.Empty;
        _dicLocalize.Clear();
        IsInitialized = false;
    }

    public bool Load(string json)
    {
        if (json == source) return true; // the server mostly has those that came with the game
        if (DesignTables.TryParse(json) is not { } tables) return false;
        (Tables, source) = (tables, json);
        return IsLoaded = true;
    }

    public bool LoadFromResource() => Load(SpecDataResourceLoader.GetSpecGame() ?? "");

    /// <summary>Makes the options of the loaded document the ones in force.</summary>
    public void InitSpecData() =>
        options = IsLoaded ? Tables : throw new InvalidOperationException("No design document has been loaded.");

    public double GetOption(eOption option, double defaultValue) => options.Option(option, defaultValue);

    /// <summary>Adds the texts of a localisation document. Of two texts with one key the first stays.</summary>
    public void InitLocalizeData(string data)
    {
        foreach (var text in LocalizeDocument.Parse(data)) _dicLocalize.TryAdd(text.key, text);
    }

    public bool HasLocalizeKey(string localKey) => _dicLocalize.ContainsKey(localKey);

    /// <summary>An English text in the current language; as it is when it is not among the texts.</summary>
    public string FromEnglish(string text) =>
        _dicLocalize.Values.FirstOrDefault(known => known.en == text) is { } found ? LanguageManager.Inst.ChooseLocalizeSpecLanguage(found) : text;

    /// <summary>The text in the current language; empty when there is none.</summary>
    public string GetLocalizeText(string localKey)
    {
        if (_dicLocalize.TryGetValue(localKey, out var text)) return LanguageManager.Inst.ChooseLocalizeSpecLanguage(text);
        Log.Error("GetLocalizeText: There's no localize key that is " + localKey);
        return "";
    }
}
