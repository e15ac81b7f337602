using System.Diagnostics;
using Grpc.Net.Client;

namespace Server.Tests;

/// <summary>The server as a program of its own, killed in the middle of its work.</summary>
public sealed class CrashTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("server-test-").FullName;

    [Fact]
    public async Task Nothing_answered_is_lost_and_nothing_counts_twice()
    {
        var players = Enumerable.Range(0, 16).Select(number => new Clearer($"player {number}")).ToArray();
        for (var life = 0; life < 3; life++)
        {
            using var process = Start();
            using var channel = GrpcChannel.ForAddress($"http://{(await process.StandardOutput.ReadLineAsync())!.Split(' ')[1]}");
            var playing = Task.WhenAll(players.Select(player => player.Play(channel)));
            await Task.Delay(Random.Shared.Next(500, 1000));
            process.Kill();
            await playing;
            await process.WaitForExitAsync();
        }
        Assert.All(players, player => Assert.True(player.Answered > 0));
    }

    [Fact]
    public async Task A_server_that_stops_is_merely_out_of_reach()
    {
        await using var server = await TestServer.New();
        var players = Enumerable.Range(0, 16).Select(number => new Clearer($"player {number}")).ToArray();
        for (var life = 0; life < 5; life++)
        {
            var playing = Task.WhenAll(players.Select(player => player.Play(server.Channel)));
            await Task.Delay(200);
            await server.Server.StopAsync();
            await playing;
            await server.Restart();
        }
        Assert.All(players, player => Assert.True(player.Answered > 0));
    }

    [Fact]
    public async Task An_unreadable_database_is_set_aside_and_one_in_use_is_left_alone()
    {
        var settings = new GameServerSettings { DataFolder = folder, Design = TestServer.Design };
        await File.WriteAllTextAsync(Path.Combine(folder, "server.db"), new string('x', 500));
        await using var server = new GameServer();
        await server.StartAsync(settings);
        Assert.Contains("cannot be read", Assert.Single(server.Log.Records).Notes);
        Assert.Single(Directory.GetFiles(folder, "*.unreadable"));

        await using var second = new GameServer();
        await Assert.ThrowsAsync<IOException>(() => second.StartAsync(settings));
        await server.StopAsync();
        await second.StartAsync(settings);
        Assert.Single(Directory.GetFiles(folder, "*.unreadable"));
    }

    private Process Start() => Process.Start(new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "TidyHeapServer"))
    {
        ArgumentList = { "--DataFolder", folder },
        RedirectStandardOutput = true,
    })!;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>Clears the first stage over and over, and repeats whatever was not answered.</summary>
    private sealed class Clearer(string account)
    {
        private string request = TestPlayer.NewRequest();

        public uint Answered { get; private set; }

        public async Task Play(GrpcChannel channel)
        {
            try
            {
                var signedIn = await new AuthService.AuthServiceClient(channel).AuthenticateAsync(new AuthenticateRequest { AuthPlatformList = { TestPlayer.Guest(account) } });
                while (true)
                {
                    var headers = new Grpc.Core.Metadata { { "session-id", signedIn.Data.SessionId }, { "request-id", request } };
                    var answer = await new MainStageService.MainStageServiceClient(channel).ClearAsync(new MainStageClearRequest { StageId = 1 }, headers);
                    request = TestPlayer.NewRequest();
                    Answered++;
                    // New players have 1000 coins, and each clear brings 50.
                    Assert.Equal(1000 + 50 * Answered, answer.InventoryFlow.Rewards.Single(reward => reward.ItemId == 100001).AfterCount);
                }
            }
            // After any other status a game forgets what it did offline.
            catch (RpcException error) { Assert.Equal(StatusCode.Unavailable, error.StatusCode); }
        }
    }
}
