using Brasswick.SpecData.Velmo;
using Brasswick.SpecData.Velmo.Generator;

/// <summary>The store price of a product.</summary>
[GeneratorSpecData]
public sealed class ServerPriceTemplate : ISheetData
{
    [GeneratorId(nameof(Id), typeof(string))] public string Id = "";
    /// <summary>Dollars.</summary>
    public float Price;
}
