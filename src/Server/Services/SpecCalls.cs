using Brasswick.SpecData.Velmo;
using Google.Protobuf;
using Server.State;
using static Radu.Velmo.V1.SpecErrorCode;

namespace Server.Services;

/// <summary>Hands out the design data.</summary>
sealed class SpecCalls(DesignSets designs) : SpecService.SpecServiceBase
{
    static readonly byte[] noData = GZipUtil.CompressFromUtf8String("{}");

    public override Task<SpecDataResponse> GetSpecData(SpecDataRequest request, ServerCallContext context) =>
        Answer(request.Version, Find(request).PackedTables);

    public override Task<SpecDataResponse> GetLanguageData(SpecDataRequest request, ServerCallContext context) =>
        Answer(request.Version, Find(request).PackedTexts);

    public override Task<SpecDataResponse> GetEtcSpecData(SpecDataRequest request, ServerCallContext context) =>
        Answer(request.Version, noData);

    public override Task<SpecLinkResponse> GetSpecLink(SpecLinkRequest request, ServerCallContext context) =>
        throw Refusal.With(SpecNotFound);

    DesignSet Find(SpecDataRequest request) => designs.Find(request.Version) ?? throw Refusal.With(SpecNotFound);

    static Task<SpecDataResponse> Answer(uint version, byte[] packed) =>
        Task.FromResult(new SpecDataResponse { Data = new SpecData { Spec = UnsafeByteOperations.UnsafeWrap(packed), Version = version } });
}
