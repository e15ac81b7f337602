/*
 * Gives the hole's radius and speed at a level; SpecExtension.GetByLevel searches by level, not by
 * id.
 */
using Brasswick.SpecData.Velmo;
using Brasswick.SpecData.Velmo.Generator;

/// <summary>A growth level of the hole.</summary>
[GeneratorSpecData]
public sealed class THoleLevel : ISheetData
{
    [GeneratorId(nameof(id), typeof(int))] public int id;
    public int level;
    public float radius;
    public float speed;
    public int exp;
}
