using Dunnick.InGame;
using Dunnick.InGame.State;
using Engine;

namespace Game.Tests.Stage;

public class RetryTests : StageTest
{
    [Fact]
    public void Ten_retries_with_a_finger_down_and_a_toy_in_the_air_leave_nothing_behind()
    {
        Play(12);
        string? first = null;
        for (int i = 0; i < 10; i++)
        {
            Context.AllProps!.First(Tap);
            Touches.Press(1, StageDump.SpotOn(Context.AllProps!.First(prop => prop.IsInField), Dunnick.Common.Env.Current!.MainCamera).Pixel);
            Frames(5);
            InGameManager.Inst.RestartScene();
            FramesUntil(() => InGameManager.Inst.CurrentFlowState is FlowStateInGamePlay, 20);
            Touches.Release(1, default);
            Frames(3);
            first ??= Living();
        }
        Assert.Equal(first, Living());
        Assert.Empty(Errors);
    }

    static string Living() => $"{Dump.Read("frame.objects")} objects, {Dump.Read("frame.waits")} waits";
}
