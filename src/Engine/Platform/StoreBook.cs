namespace Engine;

/// <summary>All that the simulated store writes down.</summary>
sealed class StoreBook
{
    /// <summary>Payments, ever.</summary>
    public int Paid { get; set; }

    /// <summary>Those that nobody has confirmed yet.</summary>
    public List<StoreOrder> Open { get; set; } = [];

    public void Enter(StoreOrder order)
    {
        Paid++;
        Open.Add(order);
    }

    public void Strike(StoreOrder order)
    {
        Paid--;
        Open.Remove(order);
    }
}
