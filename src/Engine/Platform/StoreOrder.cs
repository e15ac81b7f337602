namespace Engine;

/// <summary>A payment as the store keeps it.</summary>
/// <param name="Time">Unix seconds.</param>
public sealed record StoreOrder(string Id, string StoreId, uint Time, string Token);
