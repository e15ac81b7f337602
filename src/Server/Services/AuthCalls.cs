using Server.Calls;
using Server.State;
using static Radu.Velmo.V1.AuthErrorCode;

namespace Server.Services;

/// <summary>Signs users in, and keeps the accounts by which they are known.</summary>
sealed class AuthCalls(GameServerSettings settings, Switches switches) : AuthService.AuthServiceBase
{
    const int LongestAccountId = 512;

    public override Task<AuthenticateResponse> Authenticate(AuthenticateRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        var accounts = request.AuthPlatformList;
        Refusal.If(accounts.Count == 0 || !accounts.All(IsUsable), AuthInvalidAuthPlatform);
        var owners = accounts.Select(account => Players.Find(call.Database, account)).ToList();
        Refusal.If(owners.Any(owner => owner?.Standing == Standing.Banned), AuthBanned);
        Refusal.If(owners.Any(owner => owner?.Standing == Standing.Unregistered), AuthInactiveUser);
        Refusal.If(owners.Select(owner => owner?.Uid).Distinct().Count() > 1, AuthIncludingNotRegisteredPlatform);

        var player = owners[0] ?? Create(call, accounts);
        call.Player = player;
        // A new user's device may still hold what an earlier account has left behind.
        var isOtherDevice = !player.HasCalled || player.Device != call.Headers.Device;
        call.Owned.Refresh(call.Tables, call.Ids, call.Now);
        new Flows(call.Database, player.Uid).DropOld(call.Now);
        return Task.FromResult(new AuthenticateResponse
        {
            Data = new AuthenticateData
            {
                SessionId = Sessions.Start(call.Database, player.Uid, accounts[0].Platform, isOtherDevice, call.Now, settings.SessionDays),
                Uid = player.Uid,
                PlayerId = player.Id,
                ServerId = ServerCalls.OnlyServer,
                IsNewUser = !player.HasCalled,
                IsDeviceIdChanged = isOtherDevice,
            },
        });
    }

    public override Task<ListResponse> List(ListRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        return Task.FromResult(new ListResponse { ItemList = { Players.Accounts(call.Database, call.Player.Uid) } });
    }

    public override Task<CreateResponse> Create(CreateRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        var account = new AuthData { Platform = request.Platform, AuthId = request.AuthId };
        Refusal.If(!IsUsable(account), AuthInvalidAuthPlatform);
        var owner = Players.Find(call.Database, account);
        Refusal.If(owner?.Standing == Standing.Unregistered, AuthInactiveUser);
        Refusal.If(owner is not null, AuthInvalidAuthPlatform);
        Refusal.If(Players.Accounts(call.Database, call.Player.Uid).Exists(own => own.Platform == request.Platform), AuthInvalidAuthPlatform);
        Players.Link(call.Database, call.Player.Uid, account);
        return Task.FromResult(new CreateResponse());
    }

    // Every call renews its session; this one also tells a device that another has taken its place.
    public override Task<RefreshResponse> Refresh(RefreshRequest request, ServerCallContext context)
    {
        Call.Of(context).RefuseOtherDevices();
        return Task.FromResult(new RefreshResponse());
    }

    public override Task<UnregisterResponse> Unregister(UnregisterRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        // Nobody restores a mere guest, and his next player may want the name.
        var isGuest = Players.Accounts(call.Database, call.Player.Uid) is [{ Platform: AuthPlatform.Guest }];
        call.Player = call.Player with { Standing = Standing.Unregistered, Nickname = isGuest ? null : call.Player.Nickname };
        Sessions.End(call.Database, call.Player.Uid);
        return Task.FromResult(new UnregisterResponse { Uid = call.Player.Uid });
    }

    public override Task<RestoreResponse> Restore(RestoreRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        Refusal.If(request.AuthPlatformList is not [{ } account] || !IsUsable(account), AuthInvalidAuthPlatform);
        var owner = Players.Find(call.Database, request.AuthPlatformList[0]) ?? throw Refusal.With(AuthNotFoundUser);
        Refusal.If(owner.Standing != Standing.Unregistered, AuthRestoreNotUnregisteredUser);
        call.Player = owner with { Standing = Standing.Active };
        return Task.FromResult(new RestoreResponse());
    }

    public override Task<AuthDeleteResponse> Delete(AuthDeleteRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        var accounts = Players.Accounts(call.Database, call.Player.Uid);
        var used = Sessions.Platform(call.Database, call.Headers.Session);
        Refusal.If(accounts.Count < 2 || !accounts.Exists(account => account.Platform == used), AuthCannotDeleteAuth);
        Players.Unlink(call.Database, call.Player.Uid, used);
        return Task.FromResult(new AuthDeleteResponse());
    }

    Player Create(Call call, IReadOnlyList<AuthData> accounts)
    {
        Refusal.If(accounts.DistinctBy(account => account.Platform).Count() < accounts.Count, AuthInvalidAuthPlatform);
        var player = Players.Create(call.Database, call.Ids.Next(), switches.TakeNextUserId(), call.Now);
        foreach (var account in accounts) Players.Link(call.Database, player.Uid, account);
        return player;
    }

    static bool IsUsable(AuthData account) =>
        account.Platform != AuthPlatform.Unspecified && Enum.IsDefined(account.Platform) && account.AuthId.Length is > 0 and <= LongestAccountId;
}
