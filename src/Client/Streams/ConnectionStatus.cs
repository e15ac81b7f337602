namespace Brasswick.GrpcStream;

/// <summary>How a stream stands.</summary>
public enum ConnectionStatus
{
    Disconnected = 0,
    Connecting = 1,
    Connected = 2,
}
