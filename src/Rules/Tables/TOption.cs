using Brasswick.SpecData.Velmo;
using Brasswick.SpecData.Velmo.Generator;

/// <summary>The value of one option.</summary>
[GeneratorSpecData]
public sealed class TOption : ISheetData
{
    /// <summary>The name of an <see cref="eOption"/> member.</summary>
    [GeneratorId(nameof(key), typeof(string))] public string key = "";
    public double value;
}
