using Engine;
using Vov;

/// <summary>How full the chest is that levels fill, and what it holds.</summary>
static class LevelChest
{
    public static Relay Opened { get; } = new();

    static PlayerInfo Player => PDManager.Data.Info;

    /// <summary>Levels won since the chest was opened last.</summary>
    public static int Count => Player.LevelBoxCount;

    /// <summary>Levels that fill it.</summary>
    public static int Need => Row(isDouble: false).need_asset_value;

    /// <summary>Takes out what is in it; the next one may need more.</summary>
    /// <param name="isDouble">What players get who watch an advert for it.</param>
    public static ServerShop Open(bool isDouble)
    {
        var chest = Row(isDouble);
        Player.SetLevelBoxStep(chest.next_step);
        Player.AddLevelBoxCount(-chest.need_asset_value);
        PDManager.SaveImmediately();
        Opened.Dispatch();
        return Facade.Spec.ServerShop.Get(chest.ItemId)!;
    }

    /// <summary>Newer tables may have fewer chests than the player has opened: then the last one goes on.</summary>
    static LevelBox Row(bool isDouble) =>
        Facade.Spec.LevelBox.All.Where(row => row.is_ad == isDouble && row.box_step <= Player.LevelBoxStep).MaxBy(row => row.box_step)!;
}
