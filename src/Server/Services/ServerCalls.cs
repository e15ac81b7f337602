using Server.Calls;
using static Radu.Velmo.V1.ServerErrorCode;

namespace Server.Services;

/// <summary>There is one game world, and everybody plays in it.</summary>
sealed class ServerCalls : ServerService.ServerServiceBase
{
    public const uint OnlyServer = 1;

    public override Task<ServerListResponse> List(ServerListRequest request, ServerCallContext context) => Task.FromResult(new ServerListResponse
    {
        Data = new ServerListData
        {
            ServerList = { new ServerData { ServerId = OnlyServer, IsJoinable = true } },
            UserServerList = { new UserServerData { ServerId = OnlyServer, PlayerId = Call.Of(context).Player.Id } },
        },
    });

    public override Task<ServerJoinResponse> Join(ServerJoinRequest request, ServerCallContext context)
    {
        Refusal.If(request.ServerId != OnlyServer || request.PlayerId != Call.Of(context).Player.Id, ServerPlayerNotFound);
        return Task.FromResult(new ServerJoinResponse());
    }
}
