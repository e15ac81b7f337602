using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Routing;

namespace Server.Services;

/// <summary>Every service that a game may call.</summary>
static class AllServices
{
    public static void Map(IEndpointRouteBuilder routes)
    {
        routes.MapGrpcService<AnalyzeCalls>();
        routes.MapGrpcService<AttendanceCalls>();
        routes.MapGrpcService<AuthCalls>();
        routes.MapGrpcService<ChatCalls>();
        routes.MapGrpcService<CheatCalls>();
        routes.MapGrpcService<CompetitionCalls>();
        routes.MapGrpcService<CustomGuildCalls>();
        routes.MapGrpcService<CustomUserProfileCalls>();
        routes.MapGrpcService<DeepLinkCalls>();
        routes.MapGrpcService<InventoryFlowCalls>();
        routes.MapGrpcService<JetpackFlyingCalls>();
        routes.MapGrpcService<LevelCalls>();
        routes.MapGrpcService<LobbyCalls>();
        routes.MapGrpcService<MainStageCalls>();
        routes.MapGrpcService<PlayerCalls>();
        routes.MapGrpcService<PlayerDataCalls>();
        routes.MapGrpcService<PlayerInventoryCalls>();
        routes.MapGrpcService<PlayerRankingCalls>();
        routes.MapGrpcService<PlayerUnsafeDataCalls>();
        routes.MapGrpcService<RaceCalls>();
        routes.MapGrpcService<SeasonEventCalls>();
        routes.MapGrpcService<SeasonPassCalls>();
        routes.MapGrpcService<ServerCalls>();
        routes.MapGrpcService<ShopCalls>();
        routes.MapGrpcService<SpecCalls>();
        routes.MapGrpcService<TimeBasedItemCalls>();
        routes.MapGrpcService<UserInventoryCalls>();
    }
}
