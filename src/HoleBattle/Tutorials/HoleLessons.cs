using Engine;

namespace Dunnick.HoleBattle;

/// <summary>Lends the lessons of the battle to their manager for as long as it lasts, and asks for the one that is due.</summary>
sealed class HoleLessons : Component
{
    readonly TutorialBase[] lessons =
    [
        new Tutorial_First(), new Tutorial_TimeAndSize(), new Tutorial_Fever_1(), new Tutorial_Fever_2(), new Tutorial_GoldLevel(),
        new Tutorial_BoostSpeedUpInGame(), new Tutorial_BoostNavigationInGame(), new Tutorial_BoostSmallizeInGame(),
        new Tutorial_BoostStopwatchInGame(),
        new Tutorial_Animal(), new Tutorial_EatSizeUp(), new Tutorial_EatTimeUp(), new Tutorial_EatFever(),
    ];

    protected override void OnCreate()
    {
        foreach (var lesson in lessons) TutorialManager.Inst.Object.Add(lesson);
        LendForTheLobby();
    }

    /// <summary>These stay: the player comes to the lobby when the battle is over.</summary>
    internal static void LendForTheLobby()
    {
        var manager = TutorialManager.Inst.Object;
        if (manager.Get<Tutorial_BoostOutGame>() != null) return;
        manager.Add(new Tutorial_BoostSpeedUpOutGame());
        manager.Add(new Tutorial_BoostNavigationOutGame());
        manager.Add(new Tutorial_BoostSmallizeOutGame());
        manager.Add(new Tutorial_BoostStopwatchOutGame());
    }

    protected override void OnStart() => Begin().RunAlone();

    /// <summary>As soon as the player can steer.</summary>
    async Task Begin()
    {
        await Wait.Until(() => Facade.IsGameStart && InGameManager.Battle is { Flow: eBattleFlow.BATTLE } && InGameUI.Inst.Joystick.IsShown, Life);
        TutorialManager.Inst.CheckTutorial();
    }

    protected override void OnDestroy()
    {
        if (!TutorialManager.IsInstantiated) return;
        TutorialManager.Inst.ResetTutorial();
        foreach (var lesson in lessons) lesson.DestroyNow();
    }
}
