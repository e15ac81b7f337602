using Brasswick.BadWordFilter;
using Server.Calls;
using Server.State;
using static Radu.Velmo.V1.PlayerErrorCode;

namespace Server.Services;

/// <summary>The player's name.</summary>
sealed class PlayerCalls : PlayerService.PlayerServiceBase
{
    public override Task<PlayerListResponse> List(PlayerListRequest request, ServerCallContext context) => Task.FromResult(new PlayerListResponse
    {
        Meta = new PaginationMeta { CurrentPage = 1, TotalPage = 1, TotalCount = 1, CurrentCount = 1 },
        ItemList = { Describe(Call.Of(context).Player) },
    });

    public override Task<GetLastSelectedResponse> GetLastSelected(GetLastSelectedRequest request, ServerCallContext context) =>
        Task.FromResult(new GetLastSelectedResponse { Item = Describe(Call.Of(context).Player) });

    public override Task<PlayerGetResponse> Get(PlayerGetRequest request, ServerCallContext context)
    {
        var player = Call.Of(context).Player;
        Refusal.If(request.PlayerId != player.Id, PlayerNotFound);
        return Task.FromResult(new PlayerGetResponse { Item = Describe(player) });
    }

    // Whoever signs in has a player already.
    public override Task<PlayerCreateResponse> Create(PlayerCreateRequest request, ServerCallContext context) =>
        Task.FromResult(new PlayerCreateResponse { PlayerId = Call.Of(context).Player.Id });

    public override Task<PlayerDeleteResponse> Delete(PlayerDeleteRequest request, ServerCallContext context) =>
        throw Refusal.With(VelmoResponseStatus.UserError);

    public override Task<PlayerPatchResponse> Patch(PlayerPatchRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        Refusal.If(request.PlayerId != call.Player.Id, PlayerNotFound);
        Refusal.If(request.ServerId != ServerCalls.OnlyServer, PlayerServerIdNotMatched);
        Refusal.If(!request.HasNickname || request.Nickname == call.Player.Nickname, PlayerNicknameNotChanged);
        Refusal.If(!IsUsable(call, request.Nickname), PlayerNicknameAlreadyExist);
        call.Player = call.Player with { Nickname = request.Nickname };
        return Task.FromResult(new PlayerPatchResponse());
    }

    // The game looks at the code alone, so a name that breaks the rules is refused like one that is taken.
    public override Task<PlayerCheckNicknameResponse> CheckNickname(PlayerCheckNicknameRequest request, ServerCallContext context)
    {
        Refusal.If(!IsUsable(Call.Of(context), request.Nickname), PlayerNicknameAlreadyExist);
        return Task.FromResult(new PlayerCheckNicknameResponse { IsAvailable = true });
    }

    static bool IsUsable(Call call, string nickname) =>
        NicknameRules.Check(nickname, call.Player.Uid, name => BrasswickBadWordFilter.Contains(name, NicknameRules.ReservedWords)) == eNickNameValid.Valid
        && Players.IsFree(call.Database, nickname, call.Player.Uid);

    static PlayerInfo Describe(Player player)
    {
        var info = new PlayerInfo { PlayerId = player.Id, ServerId = ServerCalls.OnlyServer };
        if (player.Nickname is not null) info.Nickname = player.Nickname;
        return info;
    }
}
