namespace Brasswick.gRPC;

/// <summary>The one line in which calls wait for the server.</summary>
public interface IGrpcQueueSystem
{
    /// <summary>Returns at once. A call that may not go is answered one frame later.</summary>
    void EnqueueQueueItem(GrpcQueueItem item);

    GrpcQueueItem? CurrentQueueItem { get; }

    /// <summary>From now on only calls of this source enter the queue; the others are parked.</summary>
    void StartBlockingQueue(InvocationSource allowedSource);

    /// <summary>Lets the parked calls follow.</summary>
    void StopBlockingQueue();

    /// <summary>Takes a waiting call out of the queue. Its stored copy stays, and what becomes of it is the caller's business.</summary>
    GrpcQueueItem? DeleteQueueItem(string? requestId);

    IReadOnlyList<GrpcQueueItem>? DeleteQueueItems(IReadOnlyCollection<string>? requestIds);

    /// <summary>Gives up every call that is not on its way already. Stored copies stay.</summary>
    void CancelWaiting();

    /// <summary>True as soon as there are a network and the server's session, false when they don't come in time.</summary>
    Task<bool> WaitForDeadlineSeconds();
}
