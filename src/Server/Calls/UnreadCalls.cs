using System.Buffers.Binary;
using Google.Protobuf;
using Microsoft.AspNetCore.Http;
using Server.State;

namespace Server.Calls;

/// <summary>
/// Answers calls that no rule ever sees, because they are too long, unreadable or unknown. gRPC would fail them with a status of its
/// own, and a game that meets one sends the call again and again; so they get a result code like every other refused call.
/// </summary>
sealed class UnreadCalls(ServerClock clock, Ids ids, CallLog log)
{
    const string Status = "grpc-status";
    const int LengthPrefix = 5;

    /// <summary>Marks a call that has been read: whatever becomes of it is meant.</summary>
    public static void MarkRead(HttpContext http) => http.Items[typeof(UnreadCalls)] = true;

    public async Task Answer(HttpContext http, Func<Task> next)
    {
        await next();
        var (response, headers) = (http.Response, http.Response.Headers);
        if (response.HasStarted || http.RequestAborted.IsCancellationRequested || http.Items.ContainsKey(typeof(UnreadCalls))
            || !int.TryParse(headers[Status], out var status) || !IsFinal((StatusCode)status)) return;

        var answer = new ResponseStatus { Code = (uint)VelmoResponseStatus.UserError, Timestamp = clock.Now, TraceId = ids.Next() };
        var record = new CallRecord
        {
            Arrival = DateTimeOffset.UtcNow, Rpc = CallRecord.NameOf(http.Request.Path), ServerTime = clock.Now, Code = answer.Code, TraceId = answer.TraceId,
        };
        record.Note($"Never read: gRPC status {(StatusCode)status}, {headers["grpc-message"]}");
        log.Add(record);

        headers.Remove(Status);
        headers.Remove("grpc-message");
        // The status is the first field of every response, so that any of them can stand for all.
        var message = new RefreshResponse { Status = answer }.ToByteArray();
        var frame = new byte[LengthPrefix + message.Length];
        BinaryPrimitives.WriteInt32BigEndian(frame.AsSpan(1), message.Length);
        message.CopyTo(frame, LengthPrefix);
        response.DeclareTrailer(Status);
        await response.Body.WriteAsync(frame);
        response.AppendTrailer(Status, "0");
    }

    // After any other status the game tries again, and then it may work.
    static bool IsFinal(StatusCode status) =>
        status is StatusCode.Unknown or StatusCode.ResourceExhausted or StatusCode.Unimplemented or StatusCode.Internal;
}
