namespace ZazuzOzud;

/// <summary>Where an opponent stood when the race was decided.</summary>
public sealed record PersonaFinalState(CalculationInput Input, CalculationResult Result);
