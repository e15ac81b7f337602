namespace Brasswick.gRPC;

/// <summary>Why a response was made by the client.</summary>
public enum ResponseStatusExceptionType
{
    Unknown = 0,
    FailedToConnect = 1,
    QueueCancelled = 2,
    Success = 3,
    FakeLoginSuccess = 4,
}
