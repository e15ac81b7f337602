using Design.Rules;
using Engine;
using KR315.gRPC.Velmo;

/// <summary>Brings along what a player had reached in the edition before this one, which left it in a file.</summary>
public static partial class Migration
{
    const string FileName = "migration.txt";

    /// <summary>Takes over the file, once. One that makes no sense is kept under another name, and the player begins anew.</summary>
    public static void Load()
    {
        var path = Path.Combine(AppPaths.Data, FileName);
        try
        {
            if (File.Exists(path)) Import(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error, path);
        }
    }

    /// <summary>Lets whoever plays here for the first time have come as far as this stage.</summary>
    public static void BeginAt(int stage) => File.WriteAllText(Path.Combine(AppPaths.Data, FileName), new MigrationData(stage, 0, 0, 0, 0, 0, 0, 0, "").ToString());

    static void Import(string path)
    {
        if (MigrationData.Parse(File.ReadAllText(path)) is not { } data)
        {
            Log.Error("Invalid migration data format.");
            File.Move(path, path + ".bad", overwrite: true);
            return;
        }
        // The calls are on disk when they return, so only then the file may go.
        if (data.Stage > 1) SetStage(data.Stage - 1);
        TopUp(eItem.GOLD, data.Coin, "Migration_Gold");
        TopUp(eItem.BOOST_SIZEUP, data.PreBooster1, "Migration_PreBooster1");
        TopUp(eItem.BOOST_TIMEUP, data.PreBooster2, "Migration_PreBooster2");
        TopUp(eItem.ITEM_SPEEDUP, data.InGameBooster1, "Migration_InGameBooster1");
        TopUp(eItem.ITEM_NAVIGATION, data.InGameBooster2, "Migration_InGameBooster2");
        TopUp(eItem.ITEM_SMALLIZE, data.InGameBooster3, "Migration_InGameBooster3");
        TopUp(eItem.ITEM_STOPWATCH, data.InGameBooster4, "Migration_InGameBooster4");
        File.Delete(path);
    }

    static void SetStage(int cleared)
    {
        GrpcManager.Instance.MainStage.ClearAsync(cleared, false, false, false, 0, [], "Migration", "Migration_Stage").RunAlone();
        PDManager.Data.Stage.TrySetClearedStage(cleared);
        Facade.stage = PDManager.Data.Stage.NextStage;
    }

    /// <summary>Whoever has more already keeps it. A file is easily changed, so there is a limit.</summary>
    static void TopUp(eItem item, int count, string atDetail)
    {
        var missing = Math.Min(count, ImportLimits.Of((int)item)) - ItemSystem.GetAmount(item);
        if (missing > 0) GrpcManager.Instance.Cheat.EarnCurrencyAsync(item, (uint)missing, "migration", atDetail).RunAlone();
    }
}
