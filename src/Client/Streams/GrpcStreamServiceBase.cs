using Brasswick.gRPC;
using Engine;
using Grpc.Core;
using Grpc.Net.Client;

namespace Brasswick.GrpcStream;

/// <summary>
/// Keeps a two-way stream to the server open: pings while it is connected, and connects again when it breaks. What is said on it
/// is the subclass's business.
/// </summary>
public abstract class GrpcStreamServiceBase<TPing, TResponse>(GrpcManagerBase? grpcManager) : IDisposable
    where TPing : class, new()
    where TResponse : class, new()
{
    const int DefaultPingInterval = 5;
    const int MaxBackoffSeconds = 30;

    readonly Phase connection = new();
    int _retryCount;
    ConnectionStatus _status;
    bool _isDispose;

    public event Action<ConnectionStatus>? OnConnectionStatusChanged;

    protected virtual string Tag => "[GrpcStream]";

    protected abstract AsyncDuplexStreamingCall<TPing, TResponse> CreateStreamingCall(GrpcChannel channel, CallOptions callOptions);

    /// <summary>Ends when the stream is ready for use, and fails when it cannot be.</summary>
    protected abstract Task ProcessHandshakeAsync(AsyncDuplexStreamingCall<TPing, TResponse> streamingCall, CancellationToken token);

    /// <summary>Once after every handshake, before messages are received.</summary>
    protected abstract Task PostConnectionSetupAsync(CancellationToken token);

    protected abstract Task ProcessReceivedMessageAsync(TResponse message, CancellationToken token);

    public ConnectionStatus GetCurrentStatus() => _status;

    /// <summary>Starts to connect; a connection there already is ends.</summary>
    public void Connect()
    {
        var channelContext = grpcManager?.ChannelContext ?? throw new ArgumentException("The client has not started.", nameof(grpcManager.ChannelContext));
        Disconnect();
        KeepConnected(channelContext, connection.Begin(within: grpcManager.ShutdownCancellationToken)).RunAlone();
    }

    public void Disconnect()
    {
        connection.End();
        UpdateStatus(ConnectionStatus.Disconnected);
    }

    public virtual void Dispose()
    {
        if (_isDispose) return;
        _isDispose = true;
        Disconnect();
        GC.SuppressFinalize(this);
    }

    async Task KeepConnected(IGrpcChannelContext channelContext, CancellationToken token)
    {
        while (true)
        {
            var pause = 1f;
            try
            {
                await RunOnce(channelContext, token);
            }
            catch (Exception error) when (token.IsCancellationRequested || error is OperationCanceledException or RpcException { StatusCode: StatusCode.Cancelled })
            {
            }
            catch (Exception error)
            {
                Log.Error($"{Tag} Connect error: {error.Message}");
                pause = MathF.Min(MaxBackoffSeconds, MathF.Pow(2, ++_retryCount));
            }
            // Unless another connection has taken over.
            if (connection.Token == token) UpdateStatus(ConnectionStatus.Disconnected);
            await Wait.RealSeconds(pause, token);
        }
    }

    async Task RunOnce(IGrpcChannelContext channelContext, CancellationToken token)
    {
        UpdateStatus(ConnectionStatus.Connecting);
        using var attempt = CancellationTokenSource.CreateLinkedTokenSource(token);
        using var call = CreateStreamingCall(channelContext.Channel, GetCallOptions(channelContext));
        await ProcessHandshakeAsync(call, attempt.Token);
        token.ThrowIfCancellationRequested();
        UpdateStatus(ConnectionStatus.Connected);
        _retryCount = 0;
        await PostConnectionSetupAsync(attempt.Token);

        // When one side is over, so is the other.
        var (receiving, pinging) = (ReceiveAsync(call, attempt.Token), PingAsync(call, attempt.Token));
        var ended = await Task.WhenAny(receiving, pinging);
        attempt.Cancel();
        // The other side breaks off for the same reason, or because of the cancellation.
        await Task.WhenAll(receiving, pinging).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
        await ended;
        throw new IOException("The server has closed the stream.");
    }

    /// <summary>No interceptor sees a stream, so the marks that are only for the client are left out here.</summary>
    static CallOptions GetCallOptions(IGrpcChannelContext channelContext)
    {
        var headers = new Metadata();
        foreach (var entry in channelContext.GetClientCallOptions(false).Headers!)
            if (!GrpcHeader.Key.IsNotSendKey(entry.Key))
                headers.Add(entry);
        return new CallOptions(headers, DateTime.UtcNow.AddDays(1));
    }

    async Task ReceiveAsync(AsyncDuplexStreamingCall<TPing, TResponse> call, CancellationToken token)
    {
        while (await call.ResponseStream.MoveNext(token))
        {
            token.ThrowIfCancellationRequested(); // what was read on the way out concerns nobody any more
            await ProcessReceivedMessageAsync(call.ResponseStream.Current, token);
        }
    }

    static async Task PingAsync(AsyncDuplexStreamingCall<TPing, TResponse> call, CancellationToken token)
    {
        var ping = new TPing();
        while (true)
        {
            await Wait.RealSeconds(DefaultPingInterval, token);
            await call.RequestStream.WriteAsync(ping, token);
        }
    }

    void UpdateStatus(ConnectionStatus newStatus)
    {
        if (newStatus == _status) return;
        _status = newStatus;
        OnConnectionStatusChanged.Raise(newStatus);
    }
}
