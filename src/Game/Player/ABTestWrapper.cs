using KR315.gRPC.Velmo;
using Zanth.Pattern;

namespace Dunnick.Common;

/// <summary>Tells which stages a player gets.</summary>
public sealed class ABTestWrapper : Singleton<ABTestWrapper>
{
    /// <summary>A player's group for life: it follows from the user's number.</summary>
    public ABTestGroup GetGroup() => (GrpcManager.Uid % 3) switch
    {
        1 => ABTestGroup.A,
        2 => ABTestGroup.B,
        _ => ABTestGroup.C,
    };
}
