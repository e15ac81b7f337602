using Brasswick.gRPC;
using Grpc.Core;

namespace Client.Tests;

/// <summary>Notes every call as the server will get it.</summary>
sealed class Wire : GrpcInterceptor
{
    public override int Order => int.MaxValue;

    public List<(string Rpc, Grpc.Core.Metadata Headers)> Calls { get; } = [];

    /// <summary>Answers in the server's place where it knows an answer.</summary>
    public Func<object, object?>? Answer { get; set; }

    public int Count(string rpc) => Calls.Count(call => call.Rpc == rpc);

    public override AsyncUnaryCall<TResponse> AsyncUnaryCall<TRequest, TResponse>(
        TRequest request, Grpc.Core.Interceptors.ClientInterceptorContext<TRequest, TResponse> context,
        AsyncUnaryCallContinuation<TRequest, TResponse> continuation)
    {
        Calls.Add(($"{context.Method.ServiceName.Split('.')[^1]}/{context.Method.Name}", context.Options.Headers!));
        if (Answer?.Invoke(request) is not TResponse answer) return continuation(request, context);
        return new AsyncUnaryCall<TResponse>(Task.FromResult(answer), Task.FromResult(new Grpc.Core.Metadata()), () => Status.DefaultSuccess, () => [], () => { });
    }
}
