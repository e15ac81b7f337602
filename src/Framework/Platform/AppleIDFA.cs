using Zanth.Utils;

namespace Zanth.Module;

/// <summary>Asks for leave to follow the player through other programs, which no system that the game runs on knows.</summary>
public static class AppleIDFA
{
    public static void RequestTrackingAuthorization() => zanth.ThowNotImplementedException();
}
