using System.Diagnostics;
using Grpc.Net.Client;
using Microsoft.Data.Sqlite;
using Server.State;
using static SQLitePCL.raw;

namespace Server.Tests;

/// <summary>The server as a program of its own, killed in the middle of its work.</summary>
public sealed class CrashTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("server-test-").FullName;

    [Fact]
    public async Task Nothing_answered_is_lost_and_nothing_counts_twice()
    {
        var players = Enumerable.Range(0, 16).Select(number => new Clearer($"player {number}")).ToArray();
        for (int life = 0; life < 3; life++)
        {
            using var process = Start();
            using var channel = await Connect(process);
            var playing = await StartPlaying(players, channel);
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
        for (int life = 0; life < 5; life++)
        {
            var playing = await StartPlaying(players, server.Channel);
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
        await File.WriteAllTextAsync(Path.Combine(folder, "calls.jsonl"), "{ \"Arrival\": \"cut sh");
        await using var server = new GameServer();
        await server.StartAsync(settings);
        Assert.Contains("cannot be read", Assert.Single(server.Log.Records).Notes);
        Assert.Single(Directory.GetFiles(folder, "*.unreadable"));

        await using var second = new GameServer();
        await Assert.ThrowsAsync<IOException>(() => second.StartAsync(settings));
        await server.StopAsync();
        // The log tells it in a line of its own, though the last one has no end.
        Assert.StartsWith("{", (await File.ReadAllLinesAsync(Path.Combine(folder, "calls.jsonl")))[1]);
        await second.StartAsync(settings);
        Assert.Single(Directory.GetFiles(folder, "*.unreadable"));
    }

    [Fact]
    public async Task A_damaged_database_gives_way_to_its_copy_and_a_newer_one_stays_as_it_is()
    {
        var file = Path.Combine(folder, "server.db");
        var settings = new GameServerSettings { DataFolder = folder, Design = TestServer.Design };
        await using var server = new GameServer();
        var player = new Clearer("player");
        await Serve(() => player.Play(Channel(), clears: 3));
        await using (var stream = File.OpenWrite(file))
        {
            stream.Position = stream.Length / 2;
            await stream.WriteAsync(new byte[20_000]);
        }
        await Serve(() => player.Play(Channel(), clears: 1));
        Assert.Single(Directory.GetFiles(folder, "*.unreadable"));

        // An emptied one is damaged too, though SQLite takes it for new.
        await File.WriteAllBytesAsync(file, []);
        await Serve(() => player.Play(Channel(), clears: 1));
        var unreadable = Directory.GetFiles(folder, "*.unreadable");
        Assert.Equal(2, unreadable.Length);

        await using (var newer = new SqliteConnection($"Data Source={file};Pooling=False"))
        {
            newer.Open();
            sqlite3_db_config(newer.Handle, SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, out _); // as a killed one leaves it: the change lies beside the file
            new SqliteCommand("PRAGMA user_version = 999", newer).ExecuteNonQuery();
        }
        var before = Contents();
        Assert.Contains("newer version", (await Assert.ThrowsAsync<NewerDatabaseException>(() => server.StartAsync(settings))).Message);
        Assert.Equal(before, Contents());
        Assert.Equal(unreadable, Directory.GetFiles(folder, "*.unreadable"));

        GrpcChannel Channel() => GrpcChannel.ForAddress($"http://127.0.0.1:{server.GrpcPort}");
        byte[] Contents() => [.. File.ReadAllBytes(file), .. File.ReadAllBytes(file + "-wal")];

        async Task Serve(Func<Task> play)
        {
            await server.StartAsync(settings);
            await play();
            await server.StopAsync();
        }
    }

    [Fact]
    public async Task The_server_starts_while_somebody_else_has_its_log()
    {
        using var reader = new FileStream(Path.Combine(folder, "calls.jsonl"), FileMode.Create, FileAccess.ReadWrite, FileShare.None);
        await using var server = new GameServer();
        await server.StartAsync(new() { DataFolder = folder, Design = TestServer.Design });
    }

    /// <summary>Not every network folder has any. SQLite would keep it in a file, in whose place a link leads nowhere here.</summary>
    [Fact]
    public async Task The_database_needs_no_memory_that_programs_share()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "It lets nobody make links.");
        var settings = new GameServerSettings { DataFolder = folder, Design = TestServer.Design };
        await using var server = new GameServer();
        await server.StartAsync(settings);
        await server.StopAsync();
        File.CreateSymbolicLink(Path.Combine(folder, "server.db-shm"), "nowhere");
        await server.StartAsync(settings);
    }

    /// <summary>The shell lets the server's files grow so little that its disk seems full after some calls.</summary>
    [Fact]
    public async Task A_full_disk_costs_no_call()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Its shell knows no limits.");
        var player = new Clearer("player");
        using (var server = Start())
        {
            using var channel = await Connect(server);
            await player.Play(channel, clears: 1);
            server.Kill();
            await server.WaitForExitAsync();
        }
        using (var server = Start("trap '' XFSZ; ulimit -f 500; export DOTNET_EnableWriteXorExecute=0; "))
        {
            using var channel = await Connect(server);
            await player.Play(channel);
            server.Kill();
            await server.WaitForExitAsync();
        }
        var answered = player.Answered;
        using (var server = Start())
        {
            using var channel = await Connect(server);
            await player.Play(channel, clears: 5);
            server.Kill();
            await server.WaitForExitAsync();
        }
        Assert.Equal(answered + 5, player.Answered);
    }

    /// <summary>Returns in the middle of the play: everybody has had an answer and goes on until the server is gone.</summary>
    static async Task<Task> StartPlaying(Clearer[] players, GrpcChannel channel)
    {
        var before = players.Select(player => player.Answered).ToArray();
        var playing = players.Select(player => player.Play(channel)).ToArray();
        while (players.Where((player, i) => player.Answered == before[i] && !playing[i].IsCompleted).Any()) await Task.Delay(10);
        await Task.Delay(Random.Shared.Next(100));
        return Task.WhenAll(playing);
    }

    static async Task<GrpcChannel> Connect(Process server) =>
        GrpcChannel.ForAddress($"http://{(await server.StandardOutput.ReadLineAsync())!.Split(' ')[1]}");

    Process Start() => Process.Start(new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "TidyHeapServer"))
    {
        ArgumentList = { "--DataFolder", folder },
        RedirectStandardOutput = true,
    })!;

    Process Start(string limits) => Process.Start(new ProcessStartInfo("bash")
    {
        ArgumentList = { "-c", limits + "exec \"$0\" --DataFolder \"$1\"", Path.Combine(AppContext.BaseDirectory, "TidyHeapServer"), folder },
        RedirectStandardOutput = true,
    })!;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>Clears the first stage over and over, and repeats whatever was not answered.</summary>
    sealed class Clearer(string account)
    {
        string request = TestPlayer.NewRequest();

        public uint Answered { get; private set; }

        public async Task Play(GrpcChannel channel, int clears = int.MaxValue)
        {
            try
            {
                var signedIn = await new AuthService.AuthServiceClient(channel).AuthenticateAsync(new AuthenticateRequest { AuthPlatformList = { TestPlayer.Guest(account) } });
                for (; clears > 0; clears--)
                {
                    var headers = new Grpc.Core.Metadata { { "session-id", signedIn.Data.SessionId }, { "request-id", request } };
                    var answer = await new MainStageService.MainStageServiceClient(channel).ClearAsync(new MainStageClearRequest { StageId = 1 }, headers);
                    request = TestPlayer.NewRequest();
                    Answered++;
                    // New players have 1000 coins, and each clear brings 50.
                    Assert.Equal(1000 + 50 * Answered, answer.InventoryFlow.Rewards.Single(reward => reward.ItemId == 100001).AfterCount);
                }
            }
            // Whatever the server says now, it may only mean "later". A connection that it closes says nothing: the status is then the client's own.
            catch (RpcException error) when (error.Status.DebugException is HttpRequestException) { }
            catch (RpcException error) { Assert.Equal(StatusCode.Unavailable, error.StatusCode); }
        }
    }
}
