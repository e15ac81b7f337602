using System.Collections.Concurrent;
using System.Diagnostics;
using Grpc.Net.Client;
using Server.Bench;

// Many players on one server that runs alone: how long does a call take?
const string BareWrite = "(a bare write to the disk)";
var players = args.Length > 0 ? int.Parse(args[0]) : 200;
var seconds = args.Length > 1 ? int.Parse(args[1]) : 20;

var folder = Directory.CreateTempSubdirectory("server-bench-").FullName;
using var server = Process.Start(new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "TidyHeapServer"))
{
    ArgumentList = { "--DataFolder", folder },
    RedirectStandardOutput = true,
})!;
var address = (await server.StandardOutput.ReadLineAsync())!.Split(' ')[1];
var calls = new ConcurrentBag<(string Name, double Milliseconds)>();
using var end = new CancellationTokenSource();

// The first calls of all players together only warm the server up.
var playing = Enumerable.Range(0, players).Select(async number =>
{
    using var channel = GrpcChannel.ForAddress($"http://{address}");
    await new BusyPlayer(channel, $"bench {number}", (name, time) => calls.Add((name, time))).Play(end.Token);
}).ToArray();
var comparing = CompareDisk();
await Task.Delay(TimeSpan.FromSeconds(5));
calls.Clear();
var cpu = server.TotalProcessorTime;
await Task.Delay(TimeSpan.FromSeconds(seconds));
var measured = calls.ToArray();
server.Refresh();
var used = (server.TotalProcessorTime - cpu).TotalSeconds / seconds;
var memory = server.WorkingSet64 / 1024 / 1024;
await end.CancelAsync();
await Task.WhenAll([.. playing, comparing]);
server.Kill();
await server.WaitForExitAsync();
Directory.Delete(folder, recursive: true);

var played = measured.Where(call => call.Name != BareWrite).ToArray();
Console.WriteLine($"{players} players, {played.Length / seconds} calls a second, {used:0.00} processors, {memory} MB");
Console.WriteLine($"{"milliseconds",-40}{"calls",8}{"median",10}{"99 %",10}{"longest",10}");
foreach (var group in measured.GroupBy(call => call.Name).OrderBy(group => group.Key)) Print(group.Key, group);
Print("all", played);

// Every answer waits for the disk, and a busy machine is late with everything: this much of a call's time is not the server's.
async Task CompareDisk()
{
    using var file = new FileStream(Path.Combine(folder, "compare"), FileMode.Create);
    while (!end.IsCancellationRequested)
    {
        var start = Stopwatch.GetTimestamp();
        await Task.Run(() =>
        {
            file.Write(new byte[4096]);
            file.Flush(flushToDisk: true);
        });
        calls.Add((BareWrite, Stopwatch.GetElapsedTime(start).TotalMilliseconds));
        await Task.Delay(10);
    }
}

static void Print(string name, IEnumerable<(string, double Milliseconds)> calls)
{
    var times = calls.Select(call => call.Milliseconds).Order().ToArray();
    Console.WriteLine($"{name,-40}{times.Length,8}{times[times.Length / 2],10:0.0}{times[times.Length * 99 / 100],10:0.0}{times[^1],10:0.0}");
}
