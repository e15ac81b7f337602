using Radu.Velmo.V1;

namespace Brasswick.gRPC;

/// <summary>Names the data sets in each other's terms.</summary>
public static class DBSpecTypeUtil
{
    public static DBSpecType ToDBSpecType(this SpecType specType) => specType is >= SpecType.Game and <= SpecType.EtcSpec
        ? (DBSpecType)specType
        : DBSpecType.Unspecified;

    public static DBSpecType ToDBSpecType(this SpecGameAb specGameAb) => specGameAb switch
    {
        SpecGameAb.SpecA => DBSpecType.Game,
        SpecGameAb.SpecB => DBSpecType.GameB,
        _ => DBSpecType.Unspecified,
    };

    /// <summary>The second set has the version before the first.</summary>
    public static uint GetVersion(this SpecGameAb specGameAb, uint version) => version - (uint)specGameAb;
}
