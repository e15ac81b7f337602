using Newtonsoft.Json.Linq;
using Radu.Velmo.V1;

namespace Brasswick.gRPC;

/// <summary>Tells the server what went wrong here. Nobody waits for it: a report may get lost, as what it tells of is settled without it.</summary>
[GrpcService(typeof(AnalyzeService.AnalyzeServiceClient))]
public sealed class GrpcAnalyzeService : GrpcAnalyzeServiceCore
{
    /// <summary>Reports a prediction that the server has contradicted.</summary>
    /// <param name="traceId">The server's name for the call.</param>
    public void SendAndForget(string traceId, IGrpcMessageResponse localResponse)
    {
        var flow = localResponse.InventoryFlow!;
        var report = new JObject
        {
            ["Status"] = new JObject { ["Code"] = localResponse.Status!.Code },
            ["InventoryFlow"] = new JObject
            {
                ["Rewards"] = new JArray(flow.Rewards.Select(line => Line(line.Id, line.ItemId, line.ChangeCount, line.AfterCount))),
                ["Consumes"] = new JArray(flow.Consumes.Select(line => Line(line.Id, line.ItemId, line.ChangeCount, line.AfterCount))),
                ["Changes"] = new JArray(flow.Changes.Select(change =>
                    new JObject { ["Id"] = change.Id, ["ItemId"] = change.ItemId, ["Metadata"] = change.Metadata })),
            },
        };
        var request = new AnalyzeClientSendRequest { TraceId = traceId, LocalResponse = GZipUtil.CompressToBase64String(report.ToJsonString()) };
        ServiceClient!.SendAsync(request, GetClientCallOptionsFireAndForget()).ResponseAsync.Forget();

        static JObject Line(string id, uint itemId, uint change, uint after) =>
            new() { ["Id"] = id, ["ItemId"] = itemId, ["ChangeCount"] = change, ["AfterCount"] = after };
    }

    public void LogAndForget(string message, AnalyzeClientLogRequest.Types.LogLevel logLevel) =>
        ServiceClient!.LogAsync(new AnalyzeClientLogRequest { Log = message, Level = logLevel }, GetClientCallOptionsFireAndForget())
            .ResponseAsync.Forget();

    /// <summary>Not offered: nobody waits for a report.</summary>
    public override Task<AnalyzeClientSendResponse> SendAsync(AnalyzeClientSendRequest request) => throw new InvalidOperationException();

    /// <summary>Not offered: nobody waits for a report.</summary>
    public override Task<AnalyzeClientLogResponse> LogAsync(AnalyzeClientLogRequest request) => throw new InvalidOperationException();
}
