namespace Dunnick.InGame;

/// <summary>What a stage is entered with.</summary>
public sealed class InGameEnterInfo
{
    public required IStageInfo StageInfo { get; init; }
}
