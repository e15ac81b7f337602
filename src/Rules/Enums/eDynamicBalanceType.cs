/// <summary>What a relief after repeated failures softens.</summary>
public enum eDynamicBalanceType
{
    BOMB = 1,
    TIME = 2,
}
