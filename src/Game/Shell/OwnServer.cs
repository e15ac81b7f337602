using Engine;

/// <summary>The server that the game starts for itself, and what keeps it from its work.</summary>
public static class OwnServer
{
    static OwnServer() => StaticState.OnReset(() => HasFailed = IsOutdated = false, outlivesRestart: true);

    /// <summary>It could not start.</summary>
    public static bool HasFailed { get; set; }

    /// <summary>That was because a newer version of the game has been here: its server does not serve this one.</summary>
    public static bool IsOutdated { get; set; }

    /// <summary>What the player can do something about, as the key of a text.</summary>
    public static string? Fault =>
        IsOutdated ? "Update_Desc"
        : Network.IsServerHere && AppPaths.IsFull ? "Toast_DiskFull"
        : HasFailed ? "Toast_FilesClosed" : null;
}
