using Radu.Velmo.V1;

namespace Brasswick.gRPC;

/// <summary>The game servers, and the user's players on them.</summary>
[GrpcService(typeof(ServerService.ServerServiceClient))]
public sealed class GrpcServerService : GrpcServerServiceCore
{
    /// <summary>The server knows the user from the session.</summary>
    public Task<ServerListResponse> ListAsync(uint uid) => ListAsync(new ServerListRequest());

    public Task<ServerJoinResponse> JoinAsync(uint serverId, string playerId) =>
        JoinAsync(new ServerJoinRequest { ServerId = serverId, PlayerId = playerId });
}
