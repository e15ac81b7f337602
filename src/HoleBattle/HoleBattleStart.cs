using Engine;

namespace Dunnick.HoleBattle;

/// <summary>The way into the battle. Nothing in the game leads here; whoever starts the program can.</summary>
public static class HoleBattleStart
{
    /// <param name="level">Counted from 1.</param>
    public static bool Has(int level) => level >= 1 && level <= HoleLevels.Count;

    /// <summary>Puts the player into a level, from behind a closed cover. Afterwards the lobby waits.</summary>
    public static async Task Open(int level)
    {
        Facade.stage = level;
        Tricks.Offer();
        await Scenes.Load(HoleScene.Name + SceneTemplateAttribute.Suffix);
    }
}
