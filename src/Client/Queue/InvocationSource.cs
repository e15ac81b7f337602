namespace Brasswick.gRPC;

/// <summary>Who has started a call, and which ways it may take.</summary>
[Flags]
public enum InvocationSource
{
    Nothing = 0,
    FlagRequest = 1,
    FlagQueueSystem = 2,
    /// <summary>The caller has gone on with a predicted response.</summary>
    FlagLocalServer = 4,
    /// <summary>An earlier call, sent again from the offline store.</summary>
    FlagStorageSystem = 8,
    Internal = FlagRequest,
    Await = FlagRequest | FlagQueueSystem,
    LocalServer = Await | FlagLocalServer,
    StorageSystem = Await | FlagStorageSystem,
    All = LocalServer | FlagStorageSystem,
}
