using System.Text.Json;

namespace Server.Calls;

/// <summary>What a call tells about itself beside its message.</summary>
sealed class CallHeaders
{
    static readonly JsonSerializerOptions lenient = new(JsonSerializerDefaults.Web);

    readonly Grpc.Core.Metadata headers;

    public CallHeaders(Grpc.Core.Metadata headers)
    {
        this.headers = headers;
        if (Decode<Manifest>("sync-manifest") is { } manifest) (MadeAt, DesignVersion) = (manifest.T, manifest.Sv);
        Predicted = Decode<List<PredictedRow>>("new-inventory-info")?.Select(row => row.ItemId).ToHashSet();
    }

    public string Session => Text("session-id");
    public string Device => Text("device-id");
    public string GameVersion => Text("version");
    public string? RequestId => Text("request-id") is { Length: > 0 and <= 64 } id ? id : null;

    /// <summary>When the player did what the call reports; nothing when the call does not say.</summary>
    public long? MadeAt { get; }

    /// <summary>The version of the design data by which the client reckons.</summary>
    public uint DesignVersion { get; }

    /// <summary>The items whose rows the client's prediction touches; nothing when the call does not say.</summary>
    public IReadOnlySet<int>? Predicted { get; }

    string Text(string key) => headers.GetValue(key) ?? "";

    T? Decode<T>(string key) where T : class
    {
        if (Text(key) is not { Length: > 0 } text) return null;
        try { return JsonSerializer.Deserialize<T>(Convert.FromBase64String(text), lenient); }
        catch (Exception error) when (error is FormatException or JsonException) { return null; }
    }

    sealed record Manifest(long T, uint Sv);

    readonly record struct PredictedRow(int ItemId);
}
