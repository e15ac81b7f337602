namespace ZazuzOzud;

/// <summary>Who a racer is.</summary>
public enum ZazuzOzudOwnerType
{
    Owner = 0,
    AI = 1,
}
