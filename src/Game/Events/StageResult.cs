/// <summary>A stage that was won, as events see it.</summary>
/// <param name="Tickets">Collected on the field.</param>
public readonly record struct StageResult(int Stage, int Stars, int Tickets);
