using System.Reflection;
using Grpc.Core;

namespace Brasswick.gRPC;

/// <summary>Puts together what a call is sent with.</summary>
public static class GrpcExtension
{
    /// <summary>The options of a request: its own headers before the common ones, and what the marks on its type ask for.</summary>
    public static CallOptions GetCallOptions<TRequest>(this IGrpcChannelContext channel, TRequest request) where TRequest : IGrpcMessageRequest
    {
        var options = channel.GetClientCallOptions(Marks<TRequest>.IsFireAndForget).CallOptionsMetadataInsertOrReplace(request);
        return Marks<TRequest>.Deadline is { } seconds ? options.WithDeadline(DateTime.UtcNow.AddSeconds(seconds)) : options;
    }

    public static CallOptions CallOptionsMetadataInsertOrReplace(this CallOptions options, IGrpcMessageRequest? request) =>
        options.CallOptionsMetadataInsertOrReplace(request?.AdditionalMetadata);

    /// <summary>A new list with the table's headers first, then the others whose keys the table lacks.</summary>
    public static CallOptions CallOptionsMetadataInsertOrReplace(this CallOptions options, GrpcAdditionalMetadata? table)
    {
        if (table == null || !table.Any()) return options;
        var headers = new Metadata();
        foreach (var (key, value) in table.Data) headers.Add(key, value);
        foreach (var entry in options.Headers ?? [])
            if (!table.ContainsKey(entry.Key))
                headers.Add(entry);
        return options.WithHeaders(headers);
    }

    static class Marks<TRequest>
    {
        public static readonly double? Deadline = typeof(TRequest).GetCustomAttribute<GrpcProcedureDeadline>()?.Deadline;
        public static readonly bool IsFireAndForget = typeof(TRequest).IsDefined(typeof(GrpcProcedureFireAndForget));
    }
}
