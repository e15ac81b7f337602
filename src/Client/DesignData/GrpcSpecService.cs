using Engine;
using Radu.Velmo.V1;
using SpecClient = Radu.Velmo.V1.SpecService.SpecServiceClient;

namespace Brasswick.gRPC;

/// <summary>The game's design data: from the device when it has the version asked for, else from the server.</summary>
[GrpcService(typeof(SpecClient))]
public sealed class GrpcSpecService : GrpcSpecServiceCore
{
    /// <summary>Whether there are two game data sets side by side.</summary>
    public bool EnabledGameSpecAb { get; internal set; }

    /// <summary>A data set from the device, still packed.</summary>
    public readonly record struct Spec(uint Version, ReadOnlyMemory<byte> Data);

    /// <summary>A data set as text; empty when it cannot be had.</summary>
    public Task<string> GetSpecDataAsync(SpecType specType, uint version) => specType switch
    {
        SpecType.Game => GetCommonDataAsync(DBSpecType.Game, version, ServiceClient!.GetSpecDataAsync, SpecClient.MethodName_GetSpecData),
        SpecType.Language => GetCommonDataAsync(DBSpecType.Language, version, ServiceClient!.GetLanguageDataAsync, SpecClient.MethodName_GetLanguageData),
        SpecType.EtcSpec => GetCommonDataAsync(DBSpecType.EtcSpec, version, ServiceClient!.GetEtcSpecDataAsync, SpecClient.MethodName_GetEtcSpecData),
        _ => Task.FromResult(""),
    };

    public async Task<string> GetGameSpecAbDataAsync(SpecGameAb specGameAb, uint version)
    {
        CheckAb();
        return await GetCommonDataAsync(
            specGameAb.ToDBSpecType(), specGameAb.GetVersion(version), ServiceClient!.GetSpecDataAsync, SpecClient.MethodName_GetSpecData);
    }

    /// <summary>0 when the data set is not on the device.</summary>
    public uint GetCachedVersion(SpecType specType) => DeserializeSpecVersion(specType.ToDBSpecType());

    public string GetCachedSpec(SpecType specType, uint version) =>
        version != 0 && version == GetCachedVersion(specType) ? GetCachedText(specType.ToDBSpecType()) ?? "" : "";

    public uint GetCachedGameSpecAbVersion(SpecGameAb specGameAb)
    {
        CheckAb();
        return DeserializeSpecVersion(specGameAb.ToDBSpecType());
    }

    public string GetCachedGameSpecAb(SpecGameAb specGameAb)
    {
        CheckAb();
        return GetCachedText(specGameAb.ToDBSpecType()) ?? "";
    }

    /// <summary>The version the game computes with. Every call tells it to the server.</summary>
    public uint CurrentGameSpecVersion => GrpcSyncManifestMetadata.SpecGameVersion;

    /// <inheritdoc cref="CurrentGameSpecVersion"/>
    public void SetCurrentGameSpecVersion(uint version) => GrpcSyncManifestMetadata.SpecGameVersion = version;

    async Task<string> GetCommonDataAsync(
        DBSpecType specType, uint version, AsyncUnaryCallDelegate<SpecDataRequest, SpecDataResponse> call, string methodName)
    {
        if (version == 0) return "";
        // Data sets are large. Unpacking and writing them would cost the game a frame.
        if (DeserializeSpecVersion(specType) == version && await Background.Make(() => GetCachedText(specType)) is { Length: > 0 } cached) return cached;
        var response = await DirectRequestCall(call, new SpecDataRequest { Version = version }, methodName);
        if (response.IsError || response.Data == null) return "";
        return await Background.Make(() =>
        {
            SerializeSpec(specType, version, response.Data.Spec.Span);
            return GZipUtil.DecompressToUtf8String(response.Data.Spec.Memory);
        });
    }

    static string? GetCachedText(DBSpecType specType) => DeserializeSpec(specType) is { } spec ? GZipUtil.DecompressToUtf8String(spec.Data) : null;

    internal static bool SerializeSpec(DBSpecType specType, uint version, ReadOnlySpan<byte> data) =>
        CommonDB.Instance.InsertOrReplace(new DBSpec { SpecType = specType, Version = version, CryptoData = CryptoMemory.Encrypt(data, GetSpecKey(specType)) });

    internal static uint DeserializeSpecVersion(DBSpecType specType) => CommonDB.Instance.FindById<DBSpec>(specType)?.Version ?? 0;

    internal static Spec? DeserializeSpec(DBSpecType specType) =>
        CommonDB.Instance.FindById<DBSpec>(specType) is { } row && CryptoMemory.Decrypt(row.CryptoData, GetSpecKey(specType)) is { Length: > 0 } data
            ? new Spec(row.Version, data)
            : null;

    static long GetSpecKey(DBSpecType specType) => Hash.FNV1aHash(Engine.Application.Identifier + specType switch
    {
        DBSpecType.Game => LocalKeys.SpecWords[0],
        DBSpecType.Language => LocalKeys.SpecWords[1],
        DBSpecType.EtcSpec => LocalKeys.SpecWords[2],
        DBSpecType.GameB => LocalKeys.SpecWords[3],
        _ => throw new ArgumentException($"잘못된 SpecType: {specType}"),
    });

    void CheckAb()
    {
        if (!EnabledGameSpecAb) throw new InvalidOperationException("GameSpec A/B 가 활성화되어 있지 않습니다.");
    }
}
