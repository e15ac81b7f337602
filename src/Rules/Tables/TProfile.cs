using Brasswick.SpecData.Velmo;
using Brasswick.SpecData.Velmo.Generator;

/// <summary>An avatar or a frame of the player's profile.</summary>
[GeneratorSpecData]
public sealed class TProfile : ISheetData
{
    [GeneratorId(nameof(id), typeof(int))] public int id;
    /// <summary>1 an avatar, 2 a frame.</summary>
    public int type;
    public string resource_name = "";
}
