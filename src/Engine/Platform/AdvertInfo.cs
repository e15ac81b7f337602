namespace Engine;

/// <summary>What is known about an advert that is shown.</summary>
/// <param name="Revenue">In dollars.</param>
public sealed record AdvertInfo(string UnitId, string Format, string Network, string Placement, double Revenue);
