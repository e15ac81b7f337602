namespace Brasswick.gRPC;

/// <summary>The stores as the server counts them.</summary>
public enum StoreMap
{
    Unspecified = 0,
    GooglePlay = 1,
    OneStore = 2,
    Amazon = 3,
    AppleAppStore = 4,
    GalaxyStore = 5,
}
