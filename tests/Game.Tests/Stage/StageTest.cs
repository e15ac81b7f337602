using Dunnick.Common;
using Dunnick.InGame;
using Dunnick.InGame.Prop;
using Dunnick.InGame.State;
using Engine;

namespace Game.Tests.Stage;

/// <summary>A running stage without a window, and a finger that taps its toys.</summary>
public abstract class StageTest : EngineTest
{
    protected eFailType? Result { get; private set; }

    static StageTest()
    {
        Assets.Discover(typeof(GameStart).Assembly);
        StartHooks.Run(StartMoment.BeforeEverything);
    }

    protected StageTest()
    {
        GameStart.Prepare();
        InGameManager.Ended.RemoveAll();
        InGameManager.Ended.Add(result => Result = result);
    }

    protected static InGameContext Context => InGameManager.Inst.Context;

    /// <summary>Opens a stage and waits until it can be played.</summary>
    protected void Play(int stage, int seed = 1)
    {
        Dice.Seed(seed);
        var load = Scenes.Load("DN_Scenes/Game.scene");
        Frame();
        Assert.True(load.IsDone);
        Facade.stage = stage;
        InGameManager.Inst.StartScene().RunAlone();
        FramesUntil(() => InGameManager.Inst.CurrentFlowState is FlowStateInGamePlay, 20);
    }

    /// <summary>Frames go on until something holds. What is made on worker threads gets its time.</summary>
    protected void FramesUntil(Func<bool> condition, double seconds)
    {
        double end = Time.Scaled + seconds;
        while (!condition())
        {
            Assert.True(Time.Scaled < end, $"not within {seconds} s");
            if (InGameManager.Inst.CurrentFlowState == null) Thread.Sleep(5);
            Frame();
        }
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
