using Engine;

namespace Brasswick.gRPC;

/// <summary>Turns the databases' disk errors into the client's.</summary>
public sealed class GrpcInternalMessageHandler : IShutdown
{
    readonly CompositeDisposable _disposables = new();

    public GrpcInternalMessageHandler(IGrpcResponseHandler responseHandler) =>
        MessageBroker.Default.Subscribe<MsgDiskIOException>(_ => Report(responseHandler).RunAlone()).AddTo(_disposables);

    public void Shutdown(GrpcShutdown type) => _disposables.Dispose();

    static async Task Report(IGrpcResponseHandler responseHandler)
    {
        await MainThread.Switch();
        await responseHandler.OnHandleClientExceptionInternal(ClientErrorCode.DiskFull);
    }
}
