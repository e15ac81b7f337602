namespace Server.Tests;

/// <summary>Who may sign in, and as whom.</summary>
public class AccountTests
{
    [Fact]
    public async Task A_user_is_new_until_the_first_call_and_keeps_everything()
    {
        await using var server = await TestServer.New(settings => settings with { NextUserId = 4711 });
        var player = await TestPlayer.New(server, "guest");
        Assert.Equal((4711u, true, true), (player.Session.Uid, player.Session.IsNewUser, player.Session.IsDeviceIdChanged));

        player.Device = "other device";
        await player.SignIn();
        Assert.Equal((4711u, false, true), (player.Session.Uid, player.Session.IsNewUser, player.Session.IsDeviceIdChanged));
        var old = player.Options(null);
        await player.SignIn();
        Assert.False(player.Session.IsDeviceIdChanged);
        // Every sign-in's session goes on, also over a restart; only long silence ends it.
        await server.Restart();
        server.Now += 29 * 86400;
        await player.Auth.RefreshAsync(new RefreshRequest(), old);
        server.Now += 29 * 86400;
        await player.Auth.RefreshAsync(new RefreshRequest(), old);
        server.Now += 31 * 86400;
        var ended = await Assert.ThrowsAsync<RpcException>(async () => await player.Auth.RefreshAsync(new RefreshRequest(), old));
        Assert.Equal(StatusCode.Unauthenticated, ended.StatusCode);
    }

    [Fact]
    public async Task Accounts_are_linked_left_and_taken_up_again()
    {
        await using var server = await TestServer.New();
        var (player, other) = (await TestPlayer.New(server, "guest"), await TestPlayer.New(server, "somebody"));
        var (guest, google) = (TestPlayer.Guest("guest"), new AuthData { Platform = AuthPlatform.Google, AuthId = "google" });

        Assert.Equal(1000u, await Authenticate());
        Assert.Equal(1000u, await Authenticate(new AuthData { AuthId = "x" }));
        Assert.Equal(1000u, await Authenticate(TestPlayer.Guest("")));
        Assert.Equal(1005u, await Authenticate(guest, google));
        Assert.Equal(1005u, await Authenticate(guest, TestPlayer.Guest("somebody")));
        Assert.Equal(1002u, (await player.Ask(player.Auth.DeleteAsync, new AuthDeleteRequest())).Status!.Code);

        Assert.Equal(200u, await Link(player, google));
        Assert.Equal(1000u, await Link(other, google));
        Assert.Equal(1000u, await Link(player, new AuthData { Platform = AuthPlatform.Google, AuthId = "another" }));
        Assert.Equal(200u, await Authenticate(guest, google));
        Assert.Equal([google, guest], (await player.Ask(player.Auth.ListAsync, new ListRequest())).ItemList);

        await player.Ask(player.Auth.UnregisterAsync, new UnregisterRequest());
        Assert.Equal(1003u, await Authenticate(google));
        Assert.Equal(1003u, await Link(other, google));
        Assert.Equal(1004u, await Restore(TestPlayer.Guest("nobody")));
        Assert.Equal(1006u, await Restore(TestPlayer.Guest("somebody")));
        Assert.Equal(200u, await Restore(google));
        await player.SignIn();
        Assert.Equal(200u, (await player.Ask(player.Auth.DeleteAsync, new AuthDeleteRequest())).Status!.Code);
        Assert.Equal([google], (await player.Ask(player.Auth.ListAsync, new ListRequest())).ItemList);

        await server.Server.Switches.Ban(player.Session.Uid);
        Assert.Equal(1001u, await Authenticate(google));

        async Task<uint> Authenticate(params AuthData[] accounts) =>
            (await player.Auth.AuthenticateAsync(new AuthenticateRequest { AuthPlatformList = { accounts } })).Status!.Code;
        async Task<uint> Restore(AuthData account) => (await player.Auth.RestoreAsync(new RestoreRequest { AuthPlatformList = { account } })).Status!.Code;
        static async Task<uint> Link(TestPlayer who, AuthData account) =>
            (await who.Ask(who.Auth.CreateAsync, new CreateRequest { Platform = account.Platform, AuthId = account.AuthId })).Status!.Code;
    }

    [Fact]
    public async Task A_name_belongs_to_one_player()
    {
        await using var server = await TestServer.New();
        var (player, other) = (await TestPlayer.New(server), await TestPlayer.New(server));
        Assert.Equal(200u, await Rename(player, "Mika"));
        Assert.Equal(1505u, await Rename(player, "Mika"));
        Assert.Equal(200u, await Rename(player, "MIKA"));
        foreach (var name in new[] { "mika", "x", "with space", "xAdMinx", "Player_99" })
        {
            Assert.Equal(1506u, await Rename(other, name));
            Assert.Equal(1506u, (await other.Ask(other.Player.CheckNicknameAsync, new PlayerCheckNicknameRequest { ServerId = 1, Nickname = name })).Status!.Code);
        }
        Assert.Equal(200u, await Rename(other, $"Player_{other.Session.Uid}"));
        var foreign = new PlayerPatchRequest { PlayerId = player.Session.PlayerId, ServerId = 1, Nickname = "Toto" };
        Assert.Equal(1502u, (await other.Ask(other.Player.PatchAsync, foreign)).Status!.Code);

        // Who can be restored keeps it when he leaves, a guest doesn't.
        Assert.Equal(200u, await Rename(other, "Toto"));
        await other.Ask(other.Auth.CreateAsync, new CreateRequest { Platform = AuthPlatform.Google, AuthId = "toto" });
        foreach (var leaving in new[] { player, other }) await leaving.Ask(leaving.Auth.UnregisterAsync, new UnregisterRequest());
        var next = await TestPlayer.New(server);
        Assert.Equal((200u, 1506u), (await Rename(next, "Mika"), await Rename(next, "Toto")));

        static async Task<uint> Rename(TestPlayer who, string name) => (await who.Ask(
            who.Player.PatchAsync, new PlayerPatchRequest { PlayerId = who.Session.PlayerId, ServerId = 1, Nickname = name })).Status!.Code;
    }
}
