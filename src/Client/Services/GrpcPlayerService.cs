using Radu.Velmo.V1;

namespace Brasswick.gRPC;

/// <summary>The user's players on the game servers.</summary>
[GrpcService(typeof(PlayerService.PlayerServiceClient))]
public sealed class GrpcPlayerService : GrpcPlayerServiceCore
{
    public async Task<PlayerListResponse> ListAsync(uint page, uint limit)
    {
        GrpcConstants.CheckPageLimit(limit);
        return await ListAsync(new PlayerListRequest { Pagination = new PaginationInfo { Page = page, Limit = limit } });
    }

    public Task<GetLastSelectedResponse> GetLastSelectedAsync() => GetLastSelectedAsync(new GetLastSelectedRequest());

    public Task<PlayerGetResponse> GetAsync(string playerId) => GetAsync(new PlayerGetRequest { PlayerId = playerId });

    public Task<PlayerCreateResponse> CreateAsync(uint serverId, string nickname) =>
        CreateAsync(new PlayerCreateRequest { ServerId = serverId, Nickname = nickname });

    /// <summary>Makes a player with a name that nobody else has.</summary>
    public Task<PlayerCreateResponse> CreateAsync(uint serverId) => CreateAsync(serverId, $"Player_{Guid.NewGuid()}");

    public Task<PlayerDeleteResponse> DeleteAsync(uint serverId, string playerId) =>
        DeleteAsync(new PlayerDeleteRequest { ServerId = serverId, PlayerId = playerId });

    public Task<PlayerPatchResponse> PatchAsync(uint serverId, string playerId, string nickname) =>
        PatchAsync(new PlayerPatchRequest { ServerId = serverId, PlayerId = playerId, Nickname = nickname });

    public Task<PlayerCheckNicknameResponse> CheckNicknameAsync(uint serverId, string nickname) =>
        CheckNicknameAsync(new PlayerCheckNicknameRequest { ServerId = serverId, Nickname = nickname });
}
