using Radu.Velmo.V1;

namespace Brasswick.gRPC;

/// <summary>What the game does when the client asks for it.</summary>
public interface IGrpcManager
{
    bool Initialize();
    Task<CheckVersionResponse?> CheckVersion();
    Task<AuthenticateData?> Authenticate();
    void MoveToSplash();
}
