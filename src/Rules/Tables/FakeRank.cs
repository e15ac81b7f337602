using Brasswick.SpecData.Velmo;
using Brasswick.SpecData.Velmo.Generator;

/// <summary>A filler row of the lobby's ranking.</summary>
[GeneratorSpecData]
public sealed class FakeRank : ISheetData
{
    [GeneratorId(nameof(id), typeof(int))] public int id;
    public int rank;
    /// <summary>Shown as the player's name.</summary>
    public string user_id = "";
    public int score;
}
