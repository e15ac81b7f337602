/// <summary>An item and how many of it a player gets.</summary>
public sealed class RewardData
{
    public RewardData(ServerItem spec, long amount) => (Type, Spec, Amount) = (spec.Type, spec, amount);

    public RewardData(eItem type, long amount) => (Type, Spec, Amount) = (type, SpecDataManager.Inst.ServerItem.Get(type), amount);

    public eItem Type { get; }
    /// <summary>The item's row; none for an item that the tables don't know.</summary>
    public ServerItem? Spec { get; }
    public long Amount { get; private set; }

    public void SetAmount(long value) => Amount = value;
    public void AddAmount(long value) => Amount += value;
    public void UseAmount(long value) => Amount -= value;
}
