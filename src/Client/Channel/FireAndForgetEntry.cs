using Grpc.Core;

namespace Brasswick.gRPC;

/// <summary>The two forms of the mark that tells a call nobody waits for. It never leaves the client.</summary>
public static class FireAndForgetEntry
{
    public static readonly Metadata.Entry ForgetOn = new(GrpcHeader.Key.FireAndForget, "true");
    public static readonly Metadata.Entry ForgetOff = new(GrpcHeader.Key.FireAndForget, "false");
}
