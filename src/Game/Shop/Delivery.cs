namespace Vov;

/// <summary>What has become of a payment's goods.</summary>
public enum Delivery
{
    Missing,
    Done,
    /// <summary>They are there and in the player's records. Only the store has not heard of it.</summary>
    NotedBefore,
}
