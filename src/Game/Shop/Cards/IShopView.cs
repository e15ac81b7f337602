/// <summary>What the parts of a card know about it: where it stands, for the reports, and whom to tell.</summary>
public interface IShopView
{
    string At { get; }
    string AtLoc { get; }
    string AtDetail { get; }

    /// <summary>The player owns it now. Whoever shows the card lets the rewards fly, and with them go the counters.</summary>
    void BuyDone();

    /// <summary>Nothing has come of it, and whoever shows the card may have news that waited for the end.</summary>
    void BuyFailed();
}
