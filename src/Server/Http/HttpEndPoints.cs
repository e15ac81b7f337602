using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Server.State;

namespace Server.Http;

/// <summary>What games fetch and report without gRPC: pictures, event records, test groups.</summary>
sealed class HttpEndPoints(
    GameServerSettings settings, EventCollector collector, PictureStore pictures, WorkLine line, FaultRules faults, ServerClock clock, Switches switches,
    CallLog log)
{
    static readonly JsonSerializerOptions json = new(JsonSerializerDefaults.Web) { PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower };
    static readonly JsonSerializerOptions orderJson = new(JsonSerializerDefaults.Web);

    public void Map(IEndpointRouteBuilder routes)
    {
        routes.MapGet("/velmo/{id}", SendPicture);
        routes.MapPost("/stream.php", TakeRecords);
        routes.MapPost("/spec.php", context => context.Response.WriteAsJsonAsync(new { Delay = 1, Buffer = 10, Try = 2, Enabled = 1 }, json));
        routes.MapPost("/api/abtest/segment", SendSegment);
        routes.MapPost("/api/abtest/segment/callback", TakeCallback);
        if (settings.ControlToken is { Length: > 0 }) routes.MapPost("/control", TakeOrder);
    }

    /// <summary>Calls note their own errors. Of one here nobody would hear: the game goes on without an answer.</summary>
    public async Task NoteFailure(HttpContext context, Func<Task> next)
    {
        try { await next(); }
        catch (Exception error) when (!context.RequestAborted.IsCancellationRequested
            && error is not (BadHttpRequestException or ConnectionResetException or OperationCanceledException))
        {
            log.Note($"{context.GetEndpoint()}: {error}");
            throw;
        }
    }

    async Task SendPicture(HttpContext context)
    {
        var id = (string)context.GetRouteValue("id")!;
        var picture = Portraits.Find(id) ?? await line.Do(database => pictures.Find(database, id));
        if (picture is null)
        {
            context.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        context.Response.ContentType = picture.Type;
        await context.Response.Body.WriteAsync(picture.Content);
    }

    async Task TakeRecords(HttpContext context)
    {
        using var reader = new StreamReader(context.Request.Body, Encoding.UTF8);
        if (!collector.Take(await reader.ReadToEndAsync())) context.Response.StatusCode = StatusCodes.Status400BadRequest;
    }

    async Task SendSegment(HttpContext context)
    {
        if (await Read<SegmentRequest>(context) is not { } request) return;
        await context.Response.WriteAsJsonAsync(new { Data = await line.Do(database => Segment(database, request)) }, json);
    }

    object Segment(Database database, SegmentRequest request)
    {
        if (settings.Experiment is not { Groups.Count: > 0 } experiment) return new { Status = "none" };
        var told = database.First(
            $"SELECT told FROM joined_experiment WHERE uid = {request.Uid} AND experiment = {experiment.Id}", row => (int?)row.GetInt32(0));
        if (told is null && experiment.WaitForEvent is { } awaited && request.WatchedEvent != awaited)
            return new { Status = "watch_event", WatchEvents = new[] { awaited } };
        if (told is null) database.Execute($"INSERT INTO joined_experiment (uid, experiment, told) VALUES ({request.Uid}, {experiment.Id}, 0)");
        return new
        {
            Status = "assigned",
            CallbackDone = told ?? 0,
            AbtestId = experiment.Id,
            AbtestGroup = GroupOf(request.Uid, experiment),
            AbtestParameters = new { },
        };
    }

    // The same user always lands in the same group.
    static string GroupOf(long uid, Experiment experiment) =>
        experiment.Groups[SHA256.HashData(Encoding.ASCII.GetBytes($"{uid} {experiment.Id}"))[0] % experiment.Groups.Count];

    async Task TakeCallback(HttpContext context)
    {
        if (await Read<CallbackRequest>(context) is not { } request) return;
        await line.Do(database => database.Execute(
            $"UPDATE joined_experiment SET told = 1 WHERE uid = {request.Uid} AND experiment = {request.AbtestId}"));
        await context.Response.WriteAsJsonAsync(new { Data = new { } }, json);
    }

    async Task TakeOrder(HttpContext context)
    {
        if (!Knows(context, "control-token", settings.ControlToken!)) return;
        if (await Parse<Order>(context, orderJson) is { } order) await order.Obey(faults, clock, switches);
    }

    Task<T?> Read<T>(HttpContext context) where T : class =>
        Knows(context, "api-key", settings.AppToken) ? Parse<T>(context, json) : Task.FromResult<T?>(null);

    static bool Knows(HttpContext context, string header, string secret)
    {
        var given = Encoding.UTF8.GetBytes(context.Request.Headers[header].ToString());
        if (CryptographicOperations.FixedTimeEquals(given, Encoding.UTF8.GetBytes(secret))) return true;
        context.Response.StatusCode = StatusCodes.Status401Unauthorized;
        return false;
    }

    static async Task<T?> Parse<T>(HttpContext context, JsonSerializerOptions format) where T : class
    {
        try { return await JsonSerializer.DeserializeAsync<T>(context.Request.Body, format); }
        catch (JsonException)
        {
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
            return null;
        }
    }

    sealed record SegmentRequest(long Uid, string? WatchedEvent);

    sealed record CallbackRequest(long Uid, int AbtestId);
}
