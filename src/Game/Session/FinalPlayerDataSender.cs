using Brasswick.gRPC;
using Engine;
using Radu.Velmo.V1;

namespace KR315.gRPC.Velmo;

/// <summary>Once a player who was here before is back at the server, everything played without it should get there at once.</summary>
public static class FinalPlayerDataSender
{
    static FinalPlayerDataSender() => StaticState.OnReset(SaveAll.RemoveAll);

    /// <summary>The records are to be saved, all of them.</summary>
    public static Relay SaveAll { get; } = new();

    public static void OnAuthenticate(AuthenticateType type, AuthenticateData data)
    {
        if (type == AuthenticateType.Real && data is { IsNewUser: false, IsDeviceIdChanged: false }) Send().RunAlone();
    }

    static async Task Send()
    {
        await Wait.EndOfFrame();
        SaveAll.Dispatch();
    }
}
