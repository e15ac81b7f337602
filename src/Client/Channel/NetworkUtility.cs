namespace Brasswick.gRPC;

/// <summary>The device's network.</summary>
public static class NetworkUtility
{
    /// <summary>Whether there is one; the server may be dead all the same.</summary>
    public static bool IsConnected() => Engine.Network.IsReachable;
}
