using System.Text;
using System.Text.Json;

namespace Brasswick.gRPC;

/// <summary>
/// The headers that one request brings along, in order. They tell when and with which version it was made, so a call
/// replayed hours later still counts for the time of its making. The session never gets in: it may have changed since.
/// </summary>
public sealed class GrpcAdditionalMetadata
{
    readonly OrderedDictionary<string, string> _table;

    /// <summary>The time in the sync manifest, Unix seconds.</summary>
    public long SyncManifestTime { get; private set; }

    /// <summary>The headers themselves.</summary>
    public IReadOnlyDictionary<string, string> Data => _table;

    public GrpcAdditionalMetadata() : this([])
    {
    }

    /// <summary>Keeps the given table and adds what it lacks. A sync manifest that cannot be read is an error.</summary>
    public GrpcAdditionalMetadata(OrderedDictionary<string, string> table)
    {
        _table = table;
        _table.Remove(GrpcHeaderKey.SessionId);
        _table.TryAdd(GrpcHeaderKey.Version, GrpcCommonValue.GetGameVersion());
        if (_table.TryGetValue(GrpcHeaderKey.SyncManifest, out var text))
        {
            var manifest = GrpcSyncManifestMetadata.FromBase64String(text)
                ?? throw new FormatException("The sync manifest cannot be read.");
            SyncManifestTime = manifest.t;
        }
        else
        {
            var manifest = GrpcCommonValue.GetSyncManifestMetadata();
            _table[GrpcHeaderKey.SyncManifest] = manifest.ToBase64String();
            SyncManifestTime = manifest.t;
        }
    }

    public string? Get(string key) => _table.GetValueOrDefault(key);

    public bool ContainsKey(string key) => _table.ContainsKey(key);

    public bool Remove(string key) => _table.Remove(key);

    public bool Any() => _table.Count > 0;

    public void AddOrReplace(string key, string value)
    {
        if (key == GrpcHeaderKey.SessionId) return;
        _table[key] = value;
        if (key == GrpcHeaderKey.SyncManifest) SyncManifestTime = GrpcSyncManifestMetadata.FromBase64String(value)?.t ?? 0;
    }

    public void AddOrReplace(GrpcAdditionalMetadata? other)
    {
        if (other == null) return;
        foreach (var (key, value) in other._table) AddOrReplace(key, value);
    }

    /// <summary>The form in which the offline store keeps the table.</summary>
    public string ToBase64String() => JsonSerializer.Serialize(_table).ToBase64String();

    /// <summary>Reads the stored form; none when it is damaged.</summary>
    public static GrpcAdditionalMetadata? FromBase64String(string? text)
    {
        try
        {
            if (string.IsNullOrEmpty(text)) return null;
            var table = JsonSerializer.Deserialize<OrderedDictionary<string, string>>(Convert.FromBase64String(text));
            return table == null ? null : new GrpcAdditionalMetadata(table);
        }
        catch (Exception error) when (error is FormatException or JsonException)
        {
            return null;
        }
    }

    public override string ToString()
    {
        var text = new StringBuilder($"GameVer: {Get(GrpcHeaderKey.Version)}, ");
        text.Append(GrpcSyncManifestMetadata.FromBase64String(Get(GrpcHeaderKey.SyncManifest))?.ToString() ?? "SyncManifest: null");
        foreach (var (key, value) in _table)
            if (key is not (GrpcHeaderKey.Version or GrpcHeaderKey.SyncManifest))
                text.Append($", {key}: {value}");
        return text.ToString();
    }
}
