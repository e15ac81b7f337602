using Google.Protobuf;

namespace Brasswick.gRPC;

/// <summary>A message whose full copy holds more than its protocol fields.</summary>
public interface IGrpcMessageDeepCloneable<T> : IDeepCloneable<T>
{
    /// <summary>As `Clone`, and with a request's headers (but the session), or a response's inventory flow.</summary>
    T DeepClone();
}
