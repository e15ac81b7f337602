/*
 * Runs the game server as a process of its own. It merges the settings, starts GameServer and then
 * waits for SIGINT or SIGTERM. The exit code is 0 after the help text or a signal, and 1 when the
 * start fails on input, output or access.
 */
using System.Runtime.InteropServices;
using Microsoft.Extensions.Configuration;
using Server;

if (args is ["--help"] or ["-h"])
{
    Console.WriteLine("""
        TidyHeapServer [--settings FILE] [--NAME VALUE]…
        Runs the game's server alone, for several players. FILE is a JSON object of settings; a setting on the command line comes first.
        The settings are the properties of GameServerSettings, for example:
            --DataFolder players --GrpcPort 7100 --HttpPort 7101 --ReceiptKey 00112233…
        """);
    return 0;
}

// Parsed ahead of the rest because it may name the settings file, and added last below so that it
// overrides the file. Only the default server.json may be absent.
var line = new ConfigurationBuilder().AddCommandLine(args).Build();
var settings = new ConfigurationBuilder()
    .AddInMemoryCollection([new("DataFolder", "server-data")])
    .AddJsonFile(Path.GetFullPath(line["settings"] ?? "server.json"), optional: line["settings"] is null)
    .AddConfiguration(line)
    .Build().Get<GameServerSettings>()!;

var end = new TaskCompletionSource();
void End(PosixSignalContext signal)
{
    // Keeps the runtime from ending the process at once, so that the wait below finishes and the
    // server is disposed.
    signal.Cancel = true;
    end.TrySetResult();
}
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);

await using var server = new GameServer();
try { await server.StartAsync(settings); }
catch (Exception error) when (error is IOException or UnauthorizedAccessException)
{
    // A port or a folder that another program uses, or that belongs to somebody else.
    Console.Error.WriteLine(error.Message);
    return 1;
}
Console.WriteLine($"Calls: {settings.BindAddress}:{server.GrpcPort}  Pictures and reports: {settings.BindAddress}:{server.HttpPort}");
await end.Task;
return 0;
