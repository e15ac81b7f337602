namespace Dunnick.InGame;

/// <summary>The tickets that lie in a stage; none at all by default.</summary>
public readonly record struct InGameChallengeInfo(PropType PropType, int PropCount);
