using Engine;

namespace Dunnick.HoleBattle;

/// <summary>A running battle without a window, steered by the test.</summary>
public abstract class BattleTest : EngineTest, IDisposable
{
    static BattleTest()
    {
        Assets.Discover(typeof(Content.Effects.Effect).Assembly);
        Assets.Discover(typeof(GameStart).Assembly);
        Assets.Discover(typeof(HoleScene).Assembly);
        StartHooks.Run(StartMoment.BeforeEverything);
    }

    protected BattleTest()
    {
        AppPaths.Data = Directory.CreateTempSubdirectory().FullName;
        GameStart.Prepare();
    }

    public void Dispose() => Directory.Delete(AppPaths.Data, recursive: true);

    private protected static BattleControllerBase Battle => InGameManager.Battle!;

    /// <summary>Opens a level and waits until the hole can be steered.</summary>
    /// <param name="isNew">The player doesn't know yet that the time runs: a lesson holds the second battle up.</param>
    protected void Play(int level, int seed = 1, bool isNew = false)
    {
        if (!isNew) PDManager.Data.Tutorial.CompleteTutorial(eTutorialType.TIME_AND_SIZE);
        Dice.Seed(seed);
        Facade.stage = level;
        Scenes.Load(HoleScene.Name + SceneTemplateAttribute.Suffix);
        WaitForStick();
    }

    /// <summary>Plays the level again, in the same scene.</summary>
    protected void PlayAgain()
    {
        InGameManager.Inst.EnterBattleMode();
        WaitForStick();
    }

    void WaitForStick()
    {
        for (int i = 0; i < 60 * 60 && !CanSteer; i++)
        {
            ReadNews();
            Frame();
        }
        Assert.True(CanSteer);
    }

    /// <summary>What is new stands in a window until it has been read.</summary>
    protected static void ReadNews() => PopupManager.Hide(ePopupType.CONTENT_INTRODUCE);

    static bool CanSteer => InGameManager.Battle is { Flow: eBattleFlow.BATTLE } && InGameUI.Inst.Joystick.IsShown;
}
