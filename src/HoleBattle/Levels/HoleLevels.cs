using System.Globalization;
using System.Text.Json;
using Brasswick.SpecData.Velmo;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>The levels that there are. The store on the disk takes over the shipped set whenever the game brings a new one.</summary>
static class HoleLevels
{
    static LevelDatabase? levels;

    static HoleLevels() => StaticState.OnReset(() => levels = null, outlivesRestart: true);

    public static int Count => Towns.All.Length;

    /// <summary>Each build has its own, so nobody has to think of it after drawing a town.</summary>
    static long Version { get; } = BitConverter.ToUInt32(typeof(Towns).Module.ModuleVersionId.ToByteArray()) + 1L;

    /// <summary>The level that a script asks for.</summary>
    /// <exception cref="ArgumentException">There is none.</exception>
    public static int NumberOf(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out int number) && HoleBattleStart.Has(number) ? number
        : throw new ArgumentException($"There is no town {text}; there are {Count}.");

    /// <param name="number">Counted from 1; after the last one they begin again.</param>
    public static Level Get(int number) => (levels ??= Open()).GetLevel((number - 1) % levels.MaxLevel + 1);

    static LevelDatabase Open()
    {
        var opened = new LevelDatabase();
        var store = LevelDataStorageManager.Inst;
        bool isStored = store.SaveLevelData(Version, store.GetDataVersion() == Version ? "" : Document());
        if (!isStored) opened.AddLocalLevels(Towns.All.Select(town => town.ToLevel())); // a full disk keeps nobody from playing
        opened.Init(isLoadLocalData: !isStored);
        return opened;
    }

    /// <summary>The shipped set as one text, each level packed.</summary>
    static string Document() => JsonSerializer.Serialize(new
    {
        LevelData = Towns.All.Select((town, i) => new
        {
            Level = i + 1, Id = town.Name, Data = GZipUtil.CompressToBase64String(LevelText.Write(town.ToLevel())),
        }),
    });
}
