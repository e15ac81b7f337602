using Engine;

namespace Brasswick.gRPC;

/// <summary>Keeps the session alive: once right after the sign-in, then every five minutes.</summary>
sealed class AuthServiceRefresh(GrpcAuthService grpcAuthService)
{
    const float RefreshDelay = 300;

    CancellationTokenSource? _loop;

    public void Start()
    {
        if (_loop != null) return;
        _loop = new CancellationTokenSource();
        RunAsync(_loop.Token).RunAlone();
    }

    public void Stop()
    {
        _loop?.Cancel();
        _loop = null;
    }

    async Task RunAsync(CancellationToken token)
    {
        while (true)
        {
            grpcAuthService.RefreshAsync().RunAlone();
            await Wait.RealSeconds(RefreshDelay, token);
        }
    }
}
