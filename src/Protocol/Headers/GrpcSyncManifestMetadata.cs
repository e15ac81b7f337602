using System.Text.Json;

namespace Brasswick.gRPC;

/// <summary>When the client did something, and with which design data. The server computes with both.</summary>
public sealed class GrpcSyncManifestMetadata(long time, uint specVersion)
{
    /// <summary>Unix seconds.</summary>
    public long t { get; private set; } = time;

    /// <summary>The version of the design data.</summary>
    public uint sv { get; private set; } = specVersion;

    /// <summary>The client's clock. Before the client starts, and in tools, it is the computer's own.</summary>
    public static IGrpcDateTimeOffset? GrpcDateTimeOffset { get; set; }

    /// <summary>The version of the design data in use.</summary>
    public static uint SpecGameVersion { get; set; }

    public GrpcSyncManifestMetadata() : this((GrpcDateTimeOffset?.UtcNow ?? DateTimeOffset.UtcNow).ToUnixTimeSeconds(), SpecGameVersion)
    {
    }

    public string ToBase64String() => $"{{\"t\":{t}, \"sv\":{sv}}}".ToBase64String();

    /// <summary>Reads the text form; none when it is damaged.</summary>
    public static GrpcSyncManifestMetadata? FromBase64String(string? text)
    {
        try
        {
            if (string.IsNullOrEmpty(text)) return null;
            var fields = JsonSerializer.Deserialize<Fields>(Convert.FromBase64String(text));
            return new GrpcSyncManifestMetadata(fields.t, fields.sv);
        }
        catch (Exception error) when (error is FormatException or JsonException)
        {
            return null;
        }
    }

    public void CopyFrom(GrpcSyncManifestMetadata other) => (t, sv) = (other.t, other.sv);

    public override string ToString() => $"SpecVer: {sv}, Time: {t}";

    record struct Fields(long t, uint sv);
}
