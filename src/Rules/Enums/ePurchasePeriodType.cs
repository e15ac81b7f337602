/// <summary>Period to which a card's purchase limit applies.</summary>
public enum ePurchasePeriodType
{
    NONE = 0,
    LIMIT = 1,
    DAILY = 2,
    WEEKLY = 3,
    MONTHLY = 4,
    TIME_DEAL = 5,
}
