using System.IO.Compression;
using System.Text;
using Server.Calls;

namespace Server.Services;

/// <summary>Notes what games report: lines of their logs, and results that they had expected differently.</summary>
internal sealed class AnalyzeCalls(CallLog log) : AnalyzeService.AnalyzeServiceBase
{
    private const int LongestReport = 1024 * 1024;

    public override Task<AnalyzeClientSendResponse> Send(AnalyzeClientSendRequest request, ServerCallContext context)
    {
        var record = Call.Of(context).Log;
        var own = log.Records.LastOrDefault(call => call.TraceId == request.TraceId && call.Rpc != record.Rpc);
        record.Note($"Differs from {own?.Rpc ?? "an unknown call"} with {own?.Code} {own?.Flow}: {Unpack(request.LocalResponse)}");
        return Task.FromResult(new AnalyzeClientSendResponse());
    }

    public override Task<AnalyzeClientLogResponse> Log(AnalyzeClientLogRequest request, ServerCallContext context)
    {
        Call.Of(context).Log.Note($"{request.Level}: {request.Log}");
        return Task.FromResult(new AnalyzeClientLogResponse());
    }

    private static string Unpack(string packed)
    {
        try
        {
            using var zip = new GZipStream(new MemoryStream(Convert.FromBase64String(packed)), CompressionMode.Decompress);
            var text = new byte[LongestReport];
            return Encoding.UTF8.GetString(text, 0, zip.ReadAtLeast(text, text.Length, throwOnEndOfStream: false));
        }
        catch (Exception error) when (error is FormatException or InvalidDataException) { return "an unreadable report"; }
    }
}
