namespace Dunnick.InGame.UI;

/// <summary>One of the four boosters that are used during a stage.</summary>
/// <param name="Unlock">The option that names the stage from which on the player may use it.</param>
/// <param name="Offer">The shop's row for those who have none left.</param>
/// <param name="Launch">The state of its animation.</param>
sealed record BoosterKind(eItem Item, string Icon, eOption Unlock, string Offer, string Launch, string Sound)
{
    public static readonly BoosterKind[] All =
    [
        new(eItem.ITEM_SMALLIZE, "Item_Fan", eOption.LOCK_STAGE_SMALLIZE, "INGAME_BOOST_SMALLIZE", "Item_wind_launch", "sfx_ingame_item_fan"),
        new(eItem.ITEM_NAVIGATION, "Item_Spring", eOption.LOCK_STAGE_NAVIGATION, "INGAME_BOOST_NAVIGATION", "Item_revert_launch",
            "sfx_ingame_item_spring"),
        new(eItem.ITEM_STOPWATCH, "Item_IceGun", eOption.LOCK_STAGE_STOPWATCH, "INGAME_BOOST_STOPWATCH", "Item_ice_launch", "sfx_ingame_item_gun"),
        new(eItem.ITEM_SPEEDUP, "Item_Vacuum", eOption.LOCK_STAGE_SPEEDUP, "INGAME_BOOST_SPEEDUP", "Item_vcm_launch", "sfx_ingame_item_vacuum") { HomeAfter = 1.8f },
    ];

    /// <summary>Seconds after which the device is back in its button.</summary>
    public float HomeAfter { get; private init; } = .9f;

    public static BoosterKind Of(eItem item) =>
        Array.Find(All, kind => kind.Item == item) ?? throw new ArgumentException("This item is no booster of the stage.", nameof(item));

    public int UnlockStage => (int)SpecCall.Option(Unlock);
}
