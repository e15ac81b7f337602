using static Radu.Velmo.V1.DeepLinkErrorCode;

namespace Server.Services;

/// <summary>Links that give something. There are none yet.</summary>
sealed class DeepLinkCalls : DeepLinkService.DeepLinkServiceBase
{
    public override Task<DeepLinkRewardResponse> Reward(DeepLinkRewardRequest request, ServerCallContext context) => throw Refusal.With(DeepLinkNotFound);
}
