namespace Brasswick.gRPC;

/// <summary>What the queue does with a failed call.</summary>
public enum GrpcFailAction
{
    /// <summary>Drops the call.</summary>
    Skip = 0,
    /// <summary>Sends it again.</summary>
    Retry = 1,
    /// <summary>Drops all calls; the queue takes no more.</summary>
    CancelAll = 2,
    /// <summary>Drops all calls, and starts the game anew without offline data.</summary>
    CancelAllAndMoveToSplash = 3,
    /// <summary>Starts the game anew and sends all stored calls after the next sign-in.</summary>
    MoveToSplashAndRetry = 4,
}
