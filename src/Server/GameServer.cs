using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Server.Calls;
using Server.Http;
using Server.Services;
using Server.State;

namespace Server;

/// <summary>The game's back end: owns what the players own. Runs inside the game or alone, and can be stopped and started again at will.</summary>
public sealed class GameServer : IAsyncDisposable
{
    /// <summary>What is longer gets a result code before it becomes a message: a game that meets a gRPC error sends the call again and again.</summary>
    internal const int LargestMessage = 16 * 1024 * 1024;

    WebApplication? host;
    WorkLine? line;
    Database? database;
    Task loading = Task.CompletedTask;

    /// <summary>Where the game's calls go. Once chosen, a port stays the same until the program ends.</summary>
    public int GrpcPort { get; private set; }

    /// <summary>Where pictures, event records and test groups are.</summary>
    public int HttpPort { get; private set; }

    public ServerClock Clock { get; } = new();
    public FaultRules Faults { get; } = new();
    public Switches Switches { get; } = new();
    public CallLog Log { get; } = new();

    /// <summary>Signs the receipts of the simulated store.</summary>
    public ReadOnlyMemory<byte> ReceiptKey { get; private set; }

    /// <summary>The event records that games have sent, oldest first.</summary>
    public IReadOnlyList<string> EventRecords => host?.Services.GetRequiredService<EventCollector>().Records ?? [];

    /// <summary>Starts the server beside the caller, who may be the thread that draws the game.</summary>
    public Task StartAsync(GameServerSettings settings) => Task.Run(async () =>
    {
        if (host is not null) throw new InvalidOperationException("The server runs already.");
        try { await Start(settings); }
        catch
        {
            await Stop();
            throw;
        }
    });

    public Task StopAsync() => Task.Run(Stop);

    public async ValueTask DisposeAsync() => await StopAsync();

    async Task Stop()
    {
        if (host is not null)
        {
            await host.StopAsync();
            await host.DisposeAsync();
        }
        // After a failed start it may still be writing into the folder.
        await loading.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        if (line is not null) await line.DisposeAsync();
        database?.KeepCopy(Log.Note);
        database?.Dispose();
        Log.Close();
        (host, line, database) = (null, null, null);
    }

    async Task Start(GameServerSettings settings)
    {
        var folder = PrivateFolder(settings.DataFolder);
        var designs = new DesignSets(Path.Combine(folder, "design"));
        // The longest part of a start goes on beside the rest.
        loading = Task.Run(() => designs.Serve(settings.Design ?? DesignDocument.Shipped(settings.DesignDatabase)));
        var notes = new List<string>();
        database = Database.Open(Path.Combine(folder, "server.db"), notes.Add);
        Log.Open(folder); // only now: until then the folder may be another server's
        notes.ForEach(Log.Note);
        line = new WorkLine(database);
        var key = new ReceiptKey(settings.ReceiptKey, folder);
        ReceiptKey = key.Bytes;
        Switches.Attach(settings, line, designs);

        // By default the server would look into the folder that the program was started from, which may be gone or closed.
        var builder = WebApplication.CreateEmptyBuilder(new() { ContentRootPath = folder });
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel => Listen(kestrel, settings));
        builder.Services.Configure<HostOptions>(options => options.ShutdownTimeout = TimeSpan.FromSeconds(1));
        builder.Services.AddRoutingCore();
        builder.Services.AddGrpc(options =>
        {
            options.MaxReceiveMessageSize = options.MaxSendMessageSize = LargestMessage;
            options.Interceptors.Add<CallInterceptor>();
        });
        builder.Services
            .AddSingleton<IHostLifetime, Guest>()
            .AddSingleton(settings).AddSingleton(Clock).AddSingleton(Faults).AddSingleton(Switches).AddSingleton(Log)
            .AddSingleton(line).AddSingleton(designs).AddSingleton(key)
            .AddSingleton<Ids>().AddSingleton<PictureStore>().AddSingleton<ChatRooms>().AddSingleton<EventCollector>()
            .AddSingleton<CallInterceptor>().AddSingleton<UnreadCalls>().AddSingleton<HttpEndPoints>();
        host = builder.Build();
        host.Use(host.Services.GetRequiredService<UnreadCalls>().Answer);
        host.UseRouting();
        AllServices.Map(host);
        var endPoints = host.Services.GetRequiredService<HttpEndPoints>();
        host.Use(endPoints.NoteFailure);
        endPoints.Map(host);
        await loading;
        await host.StartAsync();

        var addresses = host.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.ToArray();
        (GrpcPort, HttpPort) = (new Uri(addresses[0]).Port, new Uri(addresses[1]).Port);
    }

    // Calls need HTTP/2, and without TLS one port cannot speak both versions.
    void Listen(KestrelServerOptions kestrel, GameServerSettings settings)
    {
        kestrel.Limits.MaxRequestBodySize = LargestMessage;
        var address = IPAddress.Parse(settings.BindAddress);
        var certificate = settings.LoadCertificate();
        Listen(settings.GrpcPort, GrpcPort, HttpProtocols.Http2);
        Listen(settings.HttpPort, HttpPort, HttpProtocols.Http1);

        void Listen(int wanted, int before, HttpProtocols protocols) => kestrel.Listen(address, wanted != 0 ? wanted : before, port =>
        {
            port.Protocols = protocols;
            if (certificate is not null) port.UseHttps(certificate);
        });
    }

    static string PrivateFolder(string path)
    {
        if (OperatingSystem.IsWindows()) return Directory.CreateDirectory(path).FullName;
        const UnixFileMode owner = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;
        var folder = Directory.CreateDirectory(path, owner).FullName;
        try { File.SetUnixFileMode(folder, owner); }
        catch (Exception error) when (Disk.IsToBlame(error)) { } // disks that are shared with Windows know no owners
        return folder;
    }

    /// <summary>
    /// Signals are for the program around the server. The usual lifetime would take them: every stream ends at once from then on, and the program lives.
    /// </summary>
    sealed class Guest : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken token) => Task.CompletedTask;
        public Task StopAsync(CancellationToken token) => Task.CompletedTask;
    }
}
