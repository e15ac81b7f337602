using System.IO.Compression;
using System.Text.Json;
using System.Text.Json.Serialization;
using Server.Calls;
using Server.State;

namespace Server.Services;

/// <summary>Notes what games report: lines of their logs, and results that they had expected differently.</summary>
sealed class AnalyzeCalls(CallLog log) : AnalyzeService.AnalyzeServiceBase
{
    const int LongestReport = 1024 * 1024;

    // The lists of a message cannot be replaced, only filled.
    static readonly JsonSerializerOptions format = new() { PreferredObjectCreationHandling = JsonObjectCreationHandling.Populate };

    public override Task<AnalyzeClientSendResponse> Send(AnalyzeClientSendRequest request, ServerCallContext context)
    {
        var record = Call.Of(context).Log;
        var own = log.Records.LastOrDefault(call => call.TraceId == request.TraceId && call.Rpc != record.Rpc);
        var expected = Unpack(request.LocalResponse) is { } flow ? Flows.Describe(flow) : "an unreadable report";
        record.Note($"Differs from {own?.Rpc ?? "an unknown call"} with {own?.Code} {own?.Flow}: {expected}");
        return Task.FromResult(new AnalyzeClientSendResponse());
    }

    public override Task<AnalyzeClientLogResponse> Log(AnalyzeClientLogRequest request, ServerCallContext context)
    {
        Call.Of(context).Log.Note($"{request.Level}: {request.Log}");
        return Task.FromResult(new AnalyzeClientLogResponse());
    }

    static BaseInventoryFlowData? Unpack(string packed)
    {
        try
        {
            using var zip = new GZipStream(new MemoryStream(Convert.FromBase64String(packed)), CompressionMode.Decompress);
            var text = new byte[LongestReport];
            var length = zip.ReadAtLeast(text, text.Length, throwOnEndOfStream: false);
            return JsonSerializer.Deserialize<Report>(text.AsSpan(0, length), format)?.InventoryFlow;
        }
        catch (Exception error) when (error is FormatException or InvalidDataException or JsonException or ArgumentNullException) { return null; }
    }

    sealed class Report
    {
        public BaseInventoryFlowData? InventoryFlow { get; set; }
    }
}
