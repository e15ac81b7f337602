using Brasswick.SpecData.Velmo;
using Brasswick.SpecData.Velmo.Generator;

/// <summary>An item of the server inventory.</summary>
[GeneratorSpecData]
public sealed class ServerItem : ISheetData
{
    [GeneratorId(nameof(ItemId), typeof(int))] public int ItemId;
    /// <summary>The name of an <see cref="eItemMainType"/> member.</summary>
    public string Category = "";
    public string Name = "";
    public string PriceType = "";
    /// <summary>"Currency" for items that every player has an inventory row of.</summary>
    public string IsUnique = "";
    public uint[] InitCount = [];
    public string[] InitMetadata = [];
    public eItemAppEventType appevent_type;
    /// <summary>Seconds of a timed boost, or hearts of a raised heart maximum.</summary>
    public int arg_a;
    /// <summary>The item that a boost acts on.</summary>
    public int target_id;
    public string name_key = "";
    public string desc_key = "";
    public string icon = "";

    public eItem Type { get; private set; }
    public eItemMainType MainType { get; private set; }

    internal void Initialize()
    {
        Type = (eItem)ItemId;
        MainType = MemberText.Parse<eItemMainType>(Category);
    }
}
