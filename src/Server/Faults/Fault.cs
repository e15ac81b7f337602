namespace Server;

/// <summary>Something that goes wrong on purpose with the next calls of one kind.</summary>
/// <param name="Rpc">The service and the method, as in "MainStageService/Clear", or "*" for every call.</param>
/// <param name="Effect">What happens.</param>
/// <param name="Times">How many calls it happens to.</param>
/// <param name="Value">Milliseconds of a delay, the code of a refusal, the number of a gRPC status, or the difference in an altered count.</param>
/// <param name="Item">The item whose count is altered.</param>
public sealed record Fault(string Rpc, FaultEffect Effect, int Times = 1, int Value = 0, int Item = 0);
