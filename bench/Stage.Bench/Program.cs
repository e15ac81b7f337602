using System.Diagnostics;
using Dunnick.InGame;
using Dunnick.InGame.State;
using Engine;

// What does a frame of a full stage cost beside the bare physics step of the same bodies, and does it make garbage?
const int Warming = 60, Falling = 120, Resting = 600;

var fullest = 0;
Assets.Discover(typeof(GameStart).Assembly);
return Host.Run(new() { Windowless = true, Seed = 1 }, () =>
{
    GameStart.Prepare();
    fullest = Facade.Spec.StageInfo.All.MaxBy(stage => stage.StagePropList.Sum(entry => entry.propCount))!.StageId;
    Measure().RunAlone();
});

async Task Measure()
{
    // The first stage only gets the code compiled.
    await Open(fullest);
    await Frames(Warming, "");

    await Open(fullest);
    Console.WriteLine($"stage {fullest}, {InGameManager.Inst.Context.AllProps!.Count} toys");
    await Frames(Falling, "falling");
    await Frames(Resting, "resting");
    Application.Quit();
}

async Task Open(int stage)
{
    await Scenes.Load("DN_Scenes/Game.scene");
    Facade.stage = stage;
    await InGameManager.Inst.StartScene();
    await Wait.Until(() => InGameManager.Inst.CurrentFlowState is FlowStateInGameStart or FlowStateInGamePlay && InGameManager.Inst.Context.AllProps!.Count > 0);
}

async Task Frames(int count, string what)
{
    double physics = 0;
    var world = Physics.World;
    void Count(Jitter2.TimeStep _)
    {
        foreach (double milliseconds in world.DebugTimings) physics += milliseconds;
    }
    world.PostStep += Count;

    await Wait.NextFrame();
    long garbage = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
    for (int i = 0; i < count; i++) await Wait.NextFrame();
    long whole = Stopwatch.GetTimestamp() - start;
    garbage = GC.GetAllocatedBytesForCurrentThread() - garbage;
    world.PostStep -= Count;

    if (what.Length == 0) return;
    double frame = whole * 1000.0 / Stopwatch.Frequency / count;
    physics /= count;
    Console.WriteLine($"{what}: a frame takes {frame:0.000} ms, its physics {physics:0.000} ms: "
        + $"{frame / physics:0.00} times as long; {garbage / count} bytes of garbage a frame");
}
