using System.Buffers;
using System.Text;
using Brasswick.SpecData.Velmo;
using Engine;
using Microsoft.Data.Sqlite;
using Newtonsoft.Json.Linq;
using Zanth.Pattern;

namespace Dunnick.HoleBattle;

/// <summary>Keeps the texts of all levels on the disk, scrambled against curious eyes, with one version for the whole set.</summary>
sealed class LevelDataStorageManager : SingletonBehaviour<LevelDataStorageManager>
{
    const string LevelDataTableName = "leveldata_storage.db", DataVersion = "data_version";

    byte[] _password = [];
    SqliteConnection? _db;

    public override bool IsDontDestroy => true;

    /// <summary>The set that was last handed over stands in the store.</summary>
    public bool IsDataLoaded { get; private set; }

    protected override void OnFireAwake()
    {
        string name = Application.Identifier + LevelDataTableName;
        _password = BitConverter.GetBytes(Brasswick.gRPC.Hash.FNV1aHash("levels of " + name));
        var path = Path.Combine(AppPaths.Data, $"{Brasswick.gRPC.Hash.FNV1aHash(name):x16}");
        try
        {
            _db = new(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
            _db.Open();
            Execute("CREATE TABLE IF NOT EXISTS s (k TEXT PRIMARY KEY, v BIGINT); CREATE TABLE IF NOT EXISTS l (k TEXT PRIMARY KEY, v BLOB)");
        }
        catch (SqliteException error) { Log.Exception(error, "The store of levels can't be opened"); }
    }

    protected override void OnFireDestroy()
    {
        _db?.Dispose();
        _db = null;
    }

    /// <summary>0 while nothing is stored.</summary>
    public long GetDataVersion() => Try(() => Ask("SELECT v FROM s WHERE k = $key", DataVersion) as long? ?? 0);

    public void SetDataVersion(long version) => Store("INSERT OR REPLACE INTO s VALUES ($key, $value)", DataVersion, version);

    /// <summary>The level numbers in the order of texts: 1, 10, 11, 2. Nothing when the store can't be read.</summary>
    public SortedSet<string>? GetAllKeys() => Try(() =>
    {
        using var command = Command("SELECT k FROM l");
        using var rows = command.ExecuteReader();
        SortedSet<string> keys = new(StringComparer.Ordinal);
        while (rows.Read()) keys.Add(rows.GetString(0));
        return keys;
    });

    public string? GetLevelData(string key) => Try(() => Ask("SELECT v FROM l WHERE k = $key", key) is byte[] value ? Decrypt(value) : null);

    /// <summary>Takes over a whole set of levels, or none of it. Nothing is read when this version is stored already.</summary>
    public bool SaveLevelData(long version, string json)
    {
        if (version == GetDataVersion()) return IsDataLoaded = true;
        return Try(() =>
        {
            var levels = Parse(json);
            using var transaction = _db!.BeginTransaction();
            Execute("DELETE FROM s; DELETE FROM l");
            foreach (var (level, text) in levels) Store("INSERT OR REPLACE INTO l VALUES ($key, $value)", level, Encrypt(text));
            SetDataVersion(version);
            transaction.Commit();
            return IsDataLoaded = true;
        });
    }

    /// <exception cref="FormatException">Something is damaged; then nothing of it is taken.</exception>
    static List<(string Level, string Text)> Parse(string json) =>
    [
        .. from entry in JObject.Parse(json)["LevelData"] as JArray ?? throw new FormatException("The document has no levels.")
           let level = $"{entry["Level"]}"
           let text = GZipUtil.DecompressToUtf8String(Convert.FromBase64String($"{entry["Data"]}"))
           select text == "" ? throw new FormatException($"Level {level} is damaged.") : (level, text),
    ];

    // ---- scrambling ---------------------------------------------------------------------------------------------------

    byte[] Encrypt(string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        Scramble(bytes, bytes);
        return bytes;
    }

    string Decrypt(byte[] stored)
    {
        var clear = ArrayPool<byte>.Shared.Rent(stored.Length);
        Scramble(stored, clear);
        var text = Encoding.UTF8.GetString(clear, 0, stored.Length);
        ArrayPool<byte>.Shared.Return(clear);
        return text;
    }

    void Scramble(byte[] from, byte[] to)
    {
        for (int i = 0; i < from.Length; i++) to[i] = (byte)(from[i] ^ _password[i % _password.Length]);
    }

    // ---- database -----------------------------------------------------------------------------------------------------

    SqliteCommand Command(string text, params (string Name, object Value)[] values)
    {
        var command = (_db ?? throw new InvalidOperationException("The store of levels is closed.")).CreateCommand();
        command.CommandText = text;
        foreach (var (name, value) in values) command.Parameters.AddWithValue(name, value);
        return command;
    }

    void Execute(string text)
    {
        using var command = Command(text);
        command.ExecuteNonQuery();
    }

    void Store(string text, string key, object value)
    {
        using var command = Command(text, ("$key", key), ("$value", value));
        command.ExecuteNonQuery();
    }

    object? Ask(string text, string key)
    {
        using var command = Command(text, ("$key", key));
        return command.ExecuteScalar();
    }

    /// <summary>The answer, or its default when something has gone wrong.</summary>
    static T? Try<T>(Func<T?> work)
    {
        try { return work(); }
        catch (Exception error)
        {
            Log.Exception(error, "The store of levels");
            return default;
        }
    }
}
