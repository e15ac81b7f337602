namespace Brasswick.gRPC;

/// <summary>What every new request asks for: the game's version and the sync manifest.</summary>
public static class GrpcCommonValue
{
    static Func<string?>? _gameVersion;
    static Func<GrpcSyncManifestMetadata?>? _syncManifest;
    static string _lastSyncManifest = "";

    public static void SetGameVersion(Func<string?>? provider) => _gameVersion = provider;

    public static string GetGameVersion() => _gameVersion?.Invoke() ?? "";

    public static void SetSyncManifestMetadata(Func<GrpcSyncManifestMetadata?>? provider) => _syncManifest = provider;

    public static GrpcSyncManifestMetadata GetSyncManifestMetadata() => _syncManifest?.Invoke() ?? new GrpcSyncManifestMetadata();

    /// <summary>Remembers the manifest that went out last.</summary>
    public static string SetLastSyncManifestMetadataBase64(string? text) => _lastSyncManifest = text ?? "";

    /// <summary>The manifest that went out last, with the present version of the design data; a new one when there is none.</summary>
    public static string GetLastSyncManifestMetadataBase64()
    {
        var last = GrpcSyncManifestMetadata.FromBase64String(_lastSyncManifest);
        if (last == null) return new GrpcSyncManifestMetadata().ToBase64String();
        var version = GrpcSyncManifestMetadata.SpecGameVersion;
        return last.sv == version ? _lastSyncManifest : new GrpcSyncManifestMetadata(last.t, version).ToBase64String();
    }

    /// <summary>Forgets everything, the clock and the design data's version included.</summary>
    public static void ReloadDomain()
    {
        _gameVersion = null;
        _syncManifest = null;
        _lastSyncManifest = "";
        GrpcSyncManifestMetadata.GrpcDateTimeOffset = null;
        GrpcSyncManifestMetadata.SpecGameVersion = 0;
    }
}
