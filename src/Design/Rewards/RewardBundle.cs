/// <summary>Rewards in the order in which they first came, each item once.</summary>
/// <param name="stacking">Kept for the callers' sake: equal items always add up.</param>
public sealed class RewardBundle(bool stacking)
{
    public readonly List<RewardData> rewards = [];

    public bool Stacking { get; } = stacking;
    public bool Empty => rewards.Count == 0;

    public void Add(eItem type, long amount)
    {
        if (type != eItem.NONE) Merge(type, amount);
    }

    public void Add(RewardData data) => Merge(data.Type, data.Amount);

    public void Add(RewardBundle bundle)
    {
        foreach (var reward in bundle.rewards) Add(reward);
    }

    /// <summary>Takes as much as there is; an item of which nothing is left goes from the list.</summary>
    public void Use(eItem type, long amount)
    {
        if (type == eItem.NONE || Find(type) is not { } reward) return;
        reward.UseAmount(Math.Clamp(amount, 0, Math.Max(0, reward.Amount)));
        if (reward.Amount <= 0) rewards.Remove(reward);
    }

    void Merge(eItem type, long amount)
    {
        if (Find(type) is { } reward) reward.AddAmount(amount);
        else rewards.Add(new RewardData(type, amount));
    }

    RewardData? Find(eItem type) => rewards.Find(reward => reward.Type == type);
}
