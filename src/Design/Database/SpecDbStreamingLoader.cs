using Brasswick.SpecData.Velmo;
using Engine;
using LiteDB;

/// <summary>Keeps the shipped design database open from its first use to the end of the program.</summary>
public sealed class SpecDbStreamingLoader : Component, ISpecDbStreamingLoader
{
    static SpecDbStreamingLoader? _instance;

    readonly Dictionary<string, LiteDatabase> _dbs = [];

    public static ISpecDbStreamingLoader Instance
    {
        get
        {
            if (!_instance) SceneObject.Create(nameof(SpecDbStreamingLoader)).Add<SpecDbStreamingLoader>();
            return _instance!;
        }
    }

    public ILiteCollection<DBSpecInfo>? GetSpecCollection(string password) =>
        Database(password)?.GetCollection<DBSpecInfo>(DBSpecInfoConst.CollectionSpecName);

    public ILiteCollection<DBLevelDataInfo>? GetLevelDataCollection(string password) =>
        Database(password)?.GetCollection<DBLevelDataInfo>(DBSpecInfoConst.CollectionLevelName);

    protected override void OnCreate()
    {
        if (_instance)
        {
            Object.Destroy();
            return;
        }
        _instance = this;
        Object.KeepAcrossScenes();
    }

    protected override void OnDestroy()
    {
        foreach (var database in _dbs.Values) database.Dispose();
        _dbs.Clear();
        if (_instance == this) _instance = null;
    }

    LiteDatabase? Database(string password)
    {
        if (_dbs.TryGetValue(DBSpecInfoConst.DBSpecFileName, out var open)) return open;
        if (LoadDatabaseReadOnly(DBSpecInfoConst.DBSpecFileName, password) is not { } database) return null;
        return _dbs[DBSpecInfoConst.DBSpecFileName] = database;
    }

    // The shipped file may lie inside a package, where no database can be opened: it is read from a copy, which another version of the game must not change.
    static LiteDatabase? LoadDatabaseReadOnly(string fileName, string password)
    {
        byte[] content;
        try { content = File.ReadAllBytes(Path.Combine(AppPaths.Shipped, fileName)); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error("File 실패: " + error.Message);
            return null;
        }
        var place = Path.Combine(AppPaths.Data, fileName);
        try
        {
            if (!File.Exists(place) || !content.AsSpan().SequenceEqual(File.ReadAllBytes(place))) SafeFile.Write(place, content);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error("파일 복사 실패: " + error.Message);
            place = Path.Combine(AppPaths.Shipped, fileName); // a full disk needs the texts that say so
        }
        try { return SpecDatabase.Open(place, password); }
        catch (Exception error) // the library fails in many ways on a file that is cut off or none of its own
        {
            Log.Error("LiteDB 열기 실패: " + error.Message);
            return null;
        }
    }
}
