namespace Brasswick.SpecData.Velmo;

/// <summary>The data sets.</summary>
public enum SpecType
{
    Game = 1,
    Language = 2,
    EtcSpec = 3,
    LevelData = 4,
}
