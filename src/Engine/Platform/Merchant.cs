namespace Engine;

/// <summary>What the simulated store has to be told: what a product costs, by its store id, and how a payment is signed so that the server believes it.</summary>
public sealed record Merchant(Func<string, decimal?> Price, Func<StoreOrder, string> Receipt);
