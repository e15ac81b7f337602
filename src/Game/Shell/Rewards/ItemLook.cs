using Engine;

/// <summary>What items are called, and their pictures, where the player is: a booster can be something else in another kind of battle.</summary>
static class ItemLook
{
    static ItemLook() => StaticState.OnReset(() => Here = null);

    /// <summary>Such a battle sets it while it lasts. Nothing for items that are the same there.</summary>
    public static Func<eItem, (string NameKey, string Icon)?>? Here { get; set; }

    public static (string NameKey, string Icon) Of(ServerItem item) => Here?.Invoke(item.Type) ?? (item.name_key, item.icon);
}
