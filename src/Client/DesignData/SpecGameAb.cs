namespace Brasswick.gRPC;

/// <summary>The two game data sets of an experiment.</summary>
public enum SpecGameAb
{
    SpecA = 0,
    SpecB = 1,
}
