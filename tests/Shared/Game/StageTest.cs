using Brasswick.gRPC;
using Dunnick.Common;
using Dunnick.InGame;
using Dunnick.InGame.Prop;
using Dunnick.InGame.State;
using Dunnick.InGame.UI;
using Engine;

namespace Game.Tests.Stage;

/// <summary>A running stage without a window, and a finger that taps its toys.</summary>
public abstract class StageTest : EngineTest, IDisposable
{
    /// <summary>How the stage has ended; null while it is played.</summary>
    protected static eFailType? Result => InGameManager.Inst.CurrentFlowState switch
    {
        FlowStateInGameSuccess => eFailType.NONE,
        FlowStateInGameFail => Context.LimitTime <= 0 ? eFailType.TIMEOUT : eFailType.BOMB,
        _ => null,
    };

    static StageTest()
    {
        Assets.Discover(typeof(Content.Effects.Effect).Assembly);
        Assets.Discover(typeof(GameStart).Assembly);
        StartHooks.Run(StartMoment.BeforeEverything);
    }

    protected StageTest()
    {
        AppPaths.Data = Directory.CreateTempSubdirectory().FullName;
        GameStart.Prepare();
        foreach (var booster in BoosterKind.All)
            InventoryInMemory.Instance.InsertOrReplace(new() { InventoryId = booster.Icon, ItemId = (uint)booster.Item, Count = 3 });
        InGameManager.Host = new Nowhere();
    }

    public void Dispose() => Directory.Delete(AppPaths.Data, recursive: true);

    sealed class Nowhere : IStageHost
    {
        public Task Hide() => Task.CompletedTask;
        public void Show() { }
    }

    protected static InGameContext Context => InGameManager.Inst.Context;

    /// <summary>Opens a stage and waits until it can be played. What it teaches is known already.</summary>
    protected void Play(int stage, int seed = 1)
    {
        Enter(stage, seed);
        Context.Tutorial.KillTutorial();
    }

    protected void Enter(int stage, int seed = 1)
    {
        Dice.Seed(seed);
        var load = Scenes.Load("DN_Scenes/Game.scene");
        Frame();
        Assert.True(load.IsDone);
        Facade.stage = stage;
        InGameManager.Inst.StartScene().RunAlone();
        FramesUntil(() => InGameManager.Inst.CurrentFlowState is FlowStateInGamePlay, 20);
    }

    /// <summary>Frames go on until something holds.</summary>
    protected void FramesUntil(Func<bool> condition, double seconds)
    {
        double end = Time.Scaled + seconds;
        while (!condition())
        {
            Assert.True(Time.Scaled < end, $"not within {seconds} s");
            Frame();
        }
    }

    /// <summary>The nth kind of the stage's list, as a letter from A on, and a toy of it that lies in the field.</summary>
    protected static PropType Kind(char letter) => Context.EnterInfo!.StageInfo.StagePropList[letter - 'A'].propType;
    protected static InGameNormalProp Lying(char letter) => Context.AllProps!.Find(prop => prop.PropType == Kind(letter) && prop.IsInField && prop.IsIdle)!;

    /// <summary>Takes a toy of a kind into the rack, wherever it lies.</summary>
    protected static InGameNormalProp Take(char letter)
    {
        var prop = Lying(letter);
        Context.EventPublisher.PropClickedSubject.OnNext(prop);
        return prop;
    }

    /// <summary>Taps a toy where it lies free. False when it is buried.</summary>
    protected bool Tap(InGameNormalProp prop)
    {
        var spot = StageDump.SpotOn(prop, Env.Current!.MainCamera);
        if (!spot.IsReachable) return false;
        Touches.Press(0, spot.Pixel);
        Touches.Release(0, spot.Pixel);
        Frames(3);
        return true;
    }
}
