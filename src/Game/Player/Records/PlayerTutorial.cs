/*
 * Keeps the tutorials a player has finished as a sorted list without duplicates, and asks for a
 * save after each change to it.
 */
using MessagePack;
using Zanth.Utils;

namespace Vov;

/// <summary>What the player has been shown.</summary>
[MessagePackObject(AllowPrivate = true)]
public sealed partial class PlayerTutorial : IPlayerDataBase
{
    [Key("_completeIds")] public List<eTutorialType> CompleteIds { get; private set; } = [];

    public bool HasId(eTutorialType type) => UserConfig.Inst.TutorialOff || CompleteIds.Contains(type);

    public void CompleteTutorial(eTutorialType type)
    {
        // With TutorialOff set, HasId is true for every type, so nothing is recorded, and the
        // tutorial counts as uncompleted again once the setting is off.
        if (HasId(type)) return;
        CompleteIds.Add(type);
        CompleteIds.Sort();
        Save();
    }

    public void ResetTutorial() { CompleteIds.Clear(); Save(); }

    public List<eTutorialType> GetUnCompletedTutorials() =>
        [.. Enum.GetValues<eTutorialType>().Where(type => type != eTutorialType.NONE && !HasId(type))];

    static void Save() => PDManager.RequestSave(eUserData.Tutorial);
}
