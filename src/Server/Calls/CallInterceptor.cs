using System.Diagnostics;
using Google.Protobuf;
using Grpc.Core.Interceptors;
using Microsoft.Extensions.Hosting;
using Server.State;

namespace Server.Calls;

/// <summary>
/// The way of every call: fault, session, turn, earlier answer, rules, flow, status. The services hold nothing but their rules.
/// </summary>
sealed class CallInterceptor(
    GameServerSettings settings, ServerClock clock, WorkLine line, DesignSets designs, Ids ids,
    FaultRules faults, Switches switches, CallLog log, PictureStore pictures, IHostApplicationLifetime life) : Interceptor
{
    const uint Success = 200;
    /// <summary>A client's clock may run ahead by so many seconds.</summary>
    const uint MostAhead = 5;
    /// <summary>Room for the status.</summary>
    const int Slack = 4096;

    public override async Task<TResponse> UnaryServerHandler<TRequest, TResponse>(
        TRequest request, ServerCallContext context, UnaryServerMethod<TRequest, TResponse> continuation)
    {
        UnreadCalls.MarkRead(context.GetHttpContext());
        var headers = new CallHeaders(context.RequestHeaders);
        var rpc = CallRecord.NameOf(context.Method);
        var fault = faults.Take(rpc);
        var record = new CallRecord
        {
            Arrival = DateTimeOffset.UtcNow,
            Rpc = rpc,
            RequestId = headers.RequestId,
            Predicted = headers.Predicted,
            Fault = fault?.Effect.ToString(),
        };
        var start = Stopwatch.GetTimestamp();
        TResponse response;
        try
        {
            switch (fault?.Effect)
            {
                case FaultEffect.DropRequest: return await NeverAnswer<TResponse>(context);
                case FaultEffect.Status: throw new RpcException(new Status((StatusCode)fault.Value, ""));
                case FaultEffect.Refuse: response = Refuse<TResponse>((uint)fault.Value, record); break;
                default: response = await Answer(request, context, continuation, headers, record); break;
            }
        }
        catch (RpcException error)
        {
            record.Note($"gRPC status {error.StatusCode}");
            throw;
        }
        finally
        {
            record.Milliseconds = Math.Round(Stopwatch.GetElapsedTime(start).TotalMilliseconds, 2);
            log.Add(record);
        }
        return fault is null ? response : await Spoil(response, fault, context);
    }

    public override async Task DuplexStreamingServerHandler<TRequest, TResponse>(
        IAsyncStreamReader<TRequest> requestStream, IServerStreamWriter<TResponse> responseStream, ServerCallContext context,
        DuplexStreamingServerMethod<TRequest, TResponse> continuation)
    {
        UnreadCalls.MarkRead(context.GetHttpContext());
        var headers = new CallHeaders(context.RequestHeaders);
        // Streams last for hours: the log has their beginning.
        var record = new CallRecord { Arrival = DateTimeOffset.UtcNow, Rpc = CallRecord.NameOf(context.Method) };
        try
        {
            var player = await line.Do(database => SignedIn(database, headers));
            (record.Player, record.Code, record.ServerTime) = (player.Id, Success, clock.Now);
            context.UserState[typeof(Player)] = player;
        }
        catch (RpcException error)
        {
            record.Note($"gRPC status {error.StatusCode}");
            throw;
        }
        finally { log.Add(record); }
        await using var cut = switches.StreamLife.Register(context.GetHttpContext().Abort);
        await continuation(requestStream, responseStream, context);
    }

    async Task<TResponse> Answer<TRequest, TResponse>(
        TRequest request, ServerCallContext context, UnaryServerMethod<TRequest, TResponse> continuation, CallHeaders headers, CallRecord record)
        where TRequest : class where TResponse : class
    {
        try
        {
            Picture? picture = null;
            if (request is CustomUserProfileUploadRequest upload)
            {
                // This takes seconds, and nobody else shall wait for it.
                await line.Do(database => SignedIn(database, headers));
                picture = await pictures.Fetch(upload.ImageUrl, context.CancellationToken);
            }
            return await line.Do(database => Serve(database, request, context, continuation, headers, record, picture));
        }
        catch (Refusal refusal)
        {
            return Refuse<TResponse>(refusal.Code, record);
        }
        catch (OperationCanceledException)
        {
            throw new RpcException(new Status(StatusCode.Unavailable, ""));
        }
        catch (Exception error) when (Disk.IsToBlame(error))
        {
            // A full or broken disk is not the call's fault: the game keeps it and tries again.
            record.Note(error.ToString());
            throw new RpcException(new Status(StatusCode.Unavailable, ""));
        }
        catch (Exception error) when (error is not RpcException)
        {
            record.Note(error.ToString());
            return Refuse<TResponse>((uint)VelmoResponseStatus.SystemError, record);
        }
    }

    TResponse Serve<TRequest, TResponse>(
        Database database, TRequest request, ServerCallContext context, UnaryServerMethod<TRequest, TResponse> continuation,
        CallHeaders headers, CallRecord record, Picture? picture) where TRequest : class where TResponse : class
    {
        var player = IsOpenToAll(record.Rpc) ? null : SignedIn(database, headers);
        record.Player = player?.Id;
        record.ServerTime = record.Time = clock.Now;
        var hasFlow = ResponseShape<TResponse>.HasFlow && player is not null;
        var flows = player is null ? null : new Flows(database, player.Uid);
        if (hasFlow)
        {
            if (headers.RequestId is { } id && flows!.Answered(record.Rpc, id) is var (answer, flow)) return Repeat<TResponse>(answer, flow, record);
            record.Time = TimeOf(headers, player!, record.ServerTime);
        }

        var call = new Call
        {
            Headers = headers,
            Log = record,
            Database = database,
            Ids = ids,
            Now = record.Time,
            Picture = picture,
            Tables = (hasFlow ? designs.Find(headers.DesignVersion) : null)?.Tables ?? designs.Current.Tables,
        };
        if (player is not null) call.Player = player with
        {
            HasCalled = true,
            Device = Sessions.TakeOver(database, headers.Session) ? headers.Device : player.Device,
            LastCall = hasFlow ? call.Now : player.LastCall,
        };
        call.AttachTo(context);
        if (hasFlow) call.RefuseOtherDevices();

        var response = continuation(request, context).GetAwaiter().GetResult();
        Refusal.If(((IMessage)response).CalculateSize() > GameServer.LargestMessage - Slack, VelmoResponseStatus.UserError);
        var status = NewStatus(Success, record);
        if (hasFlow)
        {
            var flow = call.Owned.Apply(call.Changes.ToFlow());
            (flow.Id, flow.PlayerId, flow.CreatedAt) = (ids.Next(), player!.Id, Flows.Time(record.ServerTime));
            if (headers.RequestId is { } id) flow.RequestId = id;
            record.Flow = Flows.Describe(flow);
            // A client that rebuilds a lost answer sets its clock from the status: an old time must not get there.
            ResponseShape<TResponse>.SetStatus(response, new ResponseStatus(status) { Timestamp = 0 });
            flows!.Add(record.Rpc, ((IMessage)response).ToByteArray(), flow, record.ServerTime);
            ResponseShape<TResponse>.SetFlow(response, flow);
        }
        if (call.HasPlayer && call.Player != player) call.Player.Save(database);
        ResponseShape<TResponse>.SetStatus(response, status);
        return response;
    }

    Player SignedIn(Database database, CallHeaders headers) =>
        Sessions.Player(database, headers.Session, clock.Now, settings.SessionDays) ?? throw new RpcException(new Status(StatusCode.Unauthenticated, ""));

    static bool IsOpenToAll(string rpc) =>
        rpc is "AuthService/Authenticate" or "AuthService/Restore"
        || rpc.StartsWith("LobbyService/", StringComparison.Ordinal)
        || rpc.StartsWith("SpecService/", StringComparison.Ordinal)
        || rpc.StartsWith("AnalyzeService/", StringComparison.Ordinal);

    // Calls made without a network arrive hours later and count for the time of their making, in their order.
    static uint TimeOf(CallHeaders headers, Player player, uint now)
    {
        var latest = now + MostAhead;
        // Whoever sets the server's clock back makes the last call's time worthless.
        var earliest = player.LastCall <= latest ? player.LastCall : 0;
        return (uint)Math.Clamp(headers.MadeAt ?? now, earliest, latest);
    }

    TResponse Repeat<TResponse>(byte[] answer, BaseInventoryFlowData flow, CallRecord record) where TResponse : class
    {
        var response = ResponseShape<TResponse>.Parse(answer);
        var status = ResponseShape<TResponse>.Status(response)!;
        status.Timestamp = record.ServerTime;
        ResponseShape<TResponse>.SetFlow(response, flow);
        (record.Repeated, record.Code, record.TraceId, record.Flow) = (true, status.Code, status.TraceId, Flows.Describe(flow));
        return response;
    }

    TResponse Refuse<TResponse>(uint code, CallRecord record) where TResponse : class
    {
        var response = ResponseShape<TResponse>.New();
        ResponseShape<TResponse>.SetStatus(response, NewStatus(code, record));
        ResponseShape<TResponse>.SetFlow(response, new BaseInventoryFlowData());
        return response;
    }

    ResponseStatus NewStatus(uint code, CallRecord record)
    {
        var status = new ResponseStatus { Code = code, Timestamp = clock.Now, TraceId = ids.Next() };
        (record.Code, record.TraceId) = (code, status.TraceId);
        return status;
    }

    async Task<TResponse> Spoil<TResponse>(TResponse response, Fault fault, ServerCallContext context) where TResponse : class
    {
        switch (fault.Effect)
        {
            case FaultEffect.DropAnswer: return await NeverAnswer<TResponse>(context);
            case FaultEffect.Delay: await Task.Delay(fault.Value, context.CancellationToken); break;
            case FaultEffect.NoStatus: ResponseShape<TResponse>.SetStatus(response, null); break;
            case FaultEffect.NoFlow: ResponseShape<TResponse>.SetFlow(response, null); break;
            case FaultEffect.Alter when ResponseShape<TResponse>.Flow(response) is { } flow:
                foreach (var line in flow.Rewards.Where(line => line.ItemId == fault.Item))
                    (line.ChangeCount, line.AfterCount) = ((uint)(line.ChangeCount + fault.Value), (uint)(line.AfterCount + fault.Value));
                foreach (var line in flow.Consumes.Where(line => line.ItemId == fault.Item))
                    (line.ChangeCount, line.AfterCount) = ((uint)(line.ChangeCount + fault.Value), (uint)(line.AfterCount - fault.Value));
                break;
        }
        return response;
    }

    // Until the client gives up, or the server stops.
    async Task<TResponse> NeverAnswer<TResponse>(ServerCallContext context)
    {
        using var end = CancellationTokenSource.CreateLinkedTokenSource(context.CancellationToken, life.ApplicationStopping);
        await faults.Withhold(end.Token);
        throw new RpcException(new Status(StatusCode.Unavailable, ""));
    }
}
