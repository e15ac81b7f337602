using MessagePack;

namespace Vov;

/// <summary>How often the player has done something that is limited.</summary>
[MessagePackObject(AllowPrivate = true)]
public sealed partial class LeftCountInfo
{
    [SerializationConstructor]
    LeftCountInfo()
    {
    }

    public LeftCountInfo(eLeftCountType type) => CountType = type;

    [Key("_type")] public eLeftCountType CountType { get; private set; }
    [Key("_count")] public int Count { get; private set; }

    /// <summary>What is left of a maximum.</summary>
    public int GetCountFromMax(int max) => Math.Clamp(max - Count, 0, max);

    public void Increase(int count) { Count += count; PDManager.RequestSave(eUserData.Info); }
    public void Reset() { Count = 0; PDManager.RequestSave(eUserData.Info); }
}
