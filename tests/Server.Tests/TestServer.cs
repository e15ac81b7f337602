using Grpc.Net.Client;

namespace Server.Tests;

/// <summary>A server of its own for one test, with the data that come with the game and a clock that the test sets.</summary>
sealed class TestServer : IAsyncDisposable
{
    /// <summary>A Wednesday afternoon: every event is open, and no season is near its end.</summary>
    public static readonly uint Start = At("2026-03-11T15:00:00Z");

    public static readonly DesignDocument Design = DesignDocument.Shipped(Path.Combine(AppContext.BaseDirectory, "specdata"));
    public static readonly DesignTables Tables = DesignTables.Parse(Design.Tables);

    long milliseconds = Start * 1000L;

    TestServer(GameServerSettings settings) => Settings = settings;

    public GameServer Server { get; } = new();
    public GameServerSettings Settings { get; private set; }
    public GrpcChannel Channel { get; private set; } = null!;

    public uint Now
    {
        get => (uint)(Interlocked.Read(ref milliseconds) / 1000);
        set => Interlocked.Exchange(ref milliseconds, value * 1000L);
    }

    public static uint At(string time) => (uint)DateTimeOffset.Parse(time).ToUnixTimeSeconds();

    public static async Task<TestServer> New(Func<GameServerSettings, GameServerSettings>? change = null)
    {
        var settings = new GameServerSettings { DataFolder = Directory.CreateTempSubdirectory("server-test-").FullName, Design = Design };
        var server = new TestServer(change?.Invoke(settings) ?? settings);
        server.Server.Clock.Source = () => Interlocked.Read(ref server.milliseconds);
        await server.Restart();
        return server;
    }

    public async Task Restart(Func<GameServerSettings, GameServerSettings>? change = null)
    {
        await Server.StopAsync();
        Settings = change?.Invoke(Settings) ?? Settings;
        await Server.StartAsync(Settings);
        Channel?.Dispose();
        Channel = GrpcChannel.ForAddress($"http://127.0.0.1:{Server.GrpcPort}");
    }

    public async ValueTask DisposeAsync()
    {
        Channel.Dispose();
        await Server.StopAsync();
        Directory.Delete(Settings.DataFolder, recursive: true);
    }
}
