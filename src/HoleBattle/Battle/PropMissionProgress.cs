namespace Dunnick.HoleBattle;

/// <summary>A kind of toy that has to be swallowed, and how many have been.</summary>
sealed class PropMissionProgress(string propId, int needAmount, bool isBoost)
{
    public string PropId { get; } = propId;
    public int NeedAmount { get; } = needAmount;
    public int CurrentAmount { get; private set; }

    /// <summary>Pays a fever star at the end.</summary>
    public bool IsBoost { get; } = isBoost;

    public int Left => NeedAmount - CurrentAmount;
    public bool IsCompleted => Left <= 0;

    public void AddAmount(int amount) => CurrentAmount = Math.Min(CurrentAmount + amount, NeedAmount);
}

/// <summary>How far a battle is.</summary>
enum eBattleFlow
{
    NONE = -1,
    READY = 0,
    BATTLE = 1,

    /// <summary>Left only by going on after a loss.</summary>
    END = 2,
}
