using Engine;
using Grpc.Core;
using Radu.Velmo.V1;

namespace Brasswick.gRPC;

/// <summary>Asks a silent server again and again, less and less often, and tells everybody when it answers.</summary>
sealed class ServerHealthCheckRecoveryDetector(LobbyService.LobbyServiceClient client, IGrpcChannelController channelController)
{
    const float MinInterval = 5;
    const float MaxInterval = 30;

    CancellationTokenSource? _loop;
    float _currentInterval = MinInterval;

    public bool IsStarted => _loop != null;

    /// <summary>Begins with the shortest interval; a running check goes on with it.</summary>
    public void Start()
    {
        _currentInterval = MinInterval;
        if (_loop != null) return;
        _loop = new CancellationTokenSource();
        HealthCheck(_loop.Token).RunAlone();
    }

    public void Stop()
    {
        _loop?.Cancel();
        _loop = null;
    }

    async Task HealthCheck(CancellationToken token)
    {
        while (true)
        {
            await Wait.RealSeconds(_currentInterval, token);
            var response = await CheckVersionAsync();
            token.ThrowIfCancellationRequested();
            if (response is { IsError: false })
            {
                Stop();
                MessageBroker.Default.Publish(new MsgServerHealthCheckRecoveryDetected { CheckVersionResponse = response });
                return;
            }
            _currentInterval = Math.Min(_currentInterval * 1.5f, MaxInterval);
        }
    }

    async Task<CheckVersionResponse?> CheckVersionAsync()
    {
        if (!NetworkUtility.IsConnected()) return null;
        try
        {
            return await client.CheckVersionAsync(new CheckVersionRequest(), channelController.GetClientCallOptions(false));
        }
        catch (RpcException)
        {
            return null;
        }
    }
}
