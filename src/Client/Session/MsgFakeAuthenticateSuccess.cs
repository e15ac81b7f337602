using Radu.Velmo.V1;

namespace Brasswick.gRPC;

/// <summary>The game goes on without the server for now.</summary>
public sealed class MsgFakeAuthenticateSuccess
{
    public required AuthenticateData AuthenticateData { get; set; }
}
