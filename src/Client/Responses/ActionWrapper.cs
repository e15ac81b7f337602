namespace Brasswick.gRPC;

/// <summary>The queue's callback, watched: the queue stands still until it is told how to go on.</summary>
public sealed class ActionWrapper : IDisposable
{
    readonly Action<GrpcFailAction> _callback;

    public ActionWrapper(Action<GrpcFailAction> callback)
    {
        ArgumentNullException.ThrowIfNull(callback);
        _callback = callback;
    }

    public bool IsInvoked { get; private set; }

    public void Invoke(GrpcFailAction failAction)
    {
        _callback(failAction);
        IsInvoked = true;
    }

    public void Dispose()
    {
        if (!IsInvoked)
            throw new NotInvokedException(
                "gRPC 패키지 callback.Invoke(GrpcFailAction)에 따라 큐에 적절한 명령을 수행해야 합니다. "
                + "만약 callback이 Invoke()되지 않으면 gRPC 패키지 내부는 무한 대기 상태에 빠집니다. "
                + "callback.Invoke()를 호출하고 적절한 GrpcFailAction을 전달하세요.");
    }
}
