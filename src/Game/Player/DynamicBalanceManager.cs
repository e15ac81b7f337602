using Zanth.Pattern;

/// <summary>Makes the hole battle easier for whoever keeps failing.</summary>
public sealed class DynamicBalanceManager : Singleton<DynamicBalanceManager>, IManager
{
    /// <summary>The part of the bombs that stays away.</summary>
    public float BombReduceRate { get; private set; }

    /// <summary>Seconds taken off the time.</summary>
    public float TimeReduceValue { get; private set; }

    public bool IsInitialized { get; private set; }

    public bool Initialize()
    {
        ManagerController.Inst.Add(this);
        UpdateBalance();
        return IsInitialized = true;
    }

    public void Dispose()
    {
        ManagerController.Inst.Remove(this);
        IsInitialized = false;
    }

    /// <summary>Reckons anew, after every stage.</summary>
    public void UpdateBalance()
    {
        BombReduceRate = Value(eDynamicBalanceType.BOMB) / 100f;
        TimeReduceValue = Value(eDynamicBalanceType.TIME);
    }

    static int Value(eDynamicBalanceType type) =>
        Facade.Spec.Tables.TDynamicBalance.GetByTypeAndFailCount(type, PDManager.Data.Stage.FailStackCount, Facade.stage)?.value ?? 0;
}
