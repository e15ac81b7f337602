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

    static LevelBox Row(bool isDouble) => Facade.Spec.LevelBox.All.First(row => row.box_step == Player.LevelBoxStep && row.is_ad == isDouble);
}
