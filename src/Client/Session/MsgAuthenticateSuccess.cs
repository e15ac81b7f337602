using Radu.Velmo.V1;

namespace Brasswick.gRPC;

/// <summary>The server has given a session.</summary>
public sealed class MsgAuthenticateSuccess
{
    public required AuthenticateData AuthenticateData { get; set; }
}
