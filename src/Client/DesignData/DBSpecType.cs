namespace Brasswick.gRPC;

/// <summary>The data sets that are kept on the device.</summary>
public enum DBSpecType
{
    Unspecified = 0,
    Game = 1,
    Language = 2,
    EtcSpec = 3,
    /// <summary>The second game data set of an experiment.</summary>
    GameB = 11,
}
