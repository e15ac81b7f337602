using Engine;
using Grpc.Core;
using Grpc.Core.Interceptors;
using Grpc.Net.Client;
using Grpc.Net.Client.Configuration;

namespace Brasswick.gRPC;

/// <summary>Opens the one channel of a run and gives every call its headers and its deadline.</summary>
public sealed class GrpcChannelController : IGrpcChannelController, IShutdown
{
    public GrpcChannelController(GrpcInitializeParam param)
    {
        Deadline = param.Deadline;
        Header = new GrpcHeader
        {
            DeviceId = Device.Id,
            AppBundleName = Application.Identifier,
            Store = (int)param.Store,
            Version = param.BundleVersion,
        };
        if (string.IsNullOrEmpty(param.Url) || param.Port == 0)
            throw new ArgumentException($"url 혹은 port가 정상적이지 않습니다. url : {param.Url}, port : {param.Port}");
        if (param.Url.Contains("http"))
            throw new ArgumentException("프로토콜은 gRPC입니다. 도메인에 http:// 혹은 https://를 제거하세요.");

        Engine.Network.Server = param.Url;
        var isPlain = param.ChannelCredentials == ChannelCredentials.Insecure;
        if (isPlain && !Engine.Network.IsServerHere)
            throw new ArgumentException($"{param.Url} is another machine: what players do and own goes there with TLS only.");
        Channel = Open($"{param.Url}:{param.Port}", isPlain);

        GrpcInterceptor[] interceptors = [new GrpcInterceptorInternal(Header), new GrpcInterceptorInternalRpcCall(), .. param.Interceptors ?? []];
        CallInvoker = Channel.Intercept([.. interceptors.OrderBy(interceptor => interceptor.Order)]);
    }

    public double Deadline { get; set; }

    public GrpcHeader Header { get; }

    public CallInvoker CallInvoker { get; }

    public GrpcChannel Channel { get; }

    /// <summary>A way to a server.</summary>
    /// <param name="address">Where it is, as HOST:PORT.</param>
    /// <param name="isPlain">Without TLS, which is for this machine only.</param>
    public static GrpcChannel Open(string address, bool isPlain) => GrpcChannel.ForAddress((isPlain ? "http://" : "https://") + address, new GrpcChannelOptions
    {
        HttpHandler = new RenewingHandler(() => new SocketsHttpHandler
        {
            KeepAlivePingDelay = TimeSpan.FromSeconds(20),
            KeepAlivePingTimeout = TimeSpan.FromSeconds(5),
            KeepAlivePingPolicy = HttpKeepAlivePingPolicy.Always,
            // The largest there is: after an answer that needs several windows, ASP.NET Core now and then loses the next one (dotnet/aspnetcore#53736).
            InitialHttp2StreamWindowSize = 16 * 1024 * 1024,
            // No proxy leads back to this machine.
            UseProxy = !isPlain,
        }),
        DisposeHttpClient = true,
        // No policy for any method: whether a call is sent again is the queue's decision alone.
        ServiceConfig = new ServiceConfig { MethodConfigs = { new MethodConfig { Names = { MethodName.Default } } } },
    });

    public CallOptions GetClientCallOptions(bool isFireAndForget)
    {
        Header.SetFireAndForget(isFireAndForget);
        return new CallOptions(Header.Metadata, DateTime.UtcNow.AddSeconds(Deadline));
    }

    public void Shutdown(GrpcShutdown type) => Channel.Dispose();
}
