using System.Numerics;
using Dunnick.Common;
using Dunnick.InGame;
using Dunnick.InGame.UI;
using Engine;

namespace Game.Tests.Stage;

public class HeapTests : StageTest
{
    [Fact]
    public void A_toy_that_got_out_falls_in_again()
    {
        Play(20);
        var stray = Context.AllProps![0];
        stray.Transform.Position = new(30, 2, 0);
        Frames(90);
        Assert.InRange(stray.Transform.Position.X, -StageLayout.HalfWidth, StageLayout.HalfWidth);
        Assert.InRange(stray.Transform.Position.Y, 0, 8);
    }

    [Theory]
    [InlineData(43)]
    [InlineData(50)]
    public void No_toy_lies_behind_a_goal(int stage)
    {
        Play(stage, seed: 7);
        Frames(120);
        AssertGoalsAreClear();
        Assets.Instantiate("VFX/Prefabs/Fx_Windblower.prefab", Context.StageRoot.Object);
        Frames(300);
        AssertGoalsAreClear();

        static void AssertGoalsAreClear()
        {
            const int step = 8;
            var eye = Env.Current!.MainCamera;
            foreach (var goal in Context.InGameUI.Object.GetAllBelow<InGameMissionUI>())
            {
                var card = ((UIRect)goal.Transform).WorldRect;
                for (float x = card.X; x <= card.Max.X; x += step)
                    for (float y = card.Y; y <= card.Max.Y; y += step)
                    {
                        var ray = eye.ToRay(new(x, y));
                        Assert.Null(Physics.Raycast(ray.Origin, ray.Direction, 2 * StageLayout.CameraDistance, Layers.Mask("Prop")));
                    }
            }
        }
    }

    [Fact]
    public void The_fullest_heap_comes_to_rest_soon_and_then_makes_no_garbage()
    {
        var fullest = Facade.Spec.StageInfo.All.MaxBy(stage => stage.StagePropList.Sum(entry => entry.propCount))!;
        Play(fullest.StageId);
        Frames(60); // half a second has passed before play began
        var props = Context.AllProps!;
        Assert.True(props.Count > 90);
        Assert.InRange(props.Count(prop => prop.propRigidbody.Velocity.Length() > .3f), 0, props.Count / 5);
        Assert.All(props, prop => Assert.InRange(prop.Transform.Position.Y, 0, 8));

        Frames(180);
        Assert.All(props, prop => Assert.True(prop.propRigidbody.IsAsleep));
        int wasteful = 0;
        for (int i = 0; i < 60; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            Frame();
            if (GC.GetAllocatedBytesForCurrentThread() > before) wasteful++;
        }
        Assert.InRange(wasteful, 0, 2); // only the clock's next second is painted anew
    }

    [Fact]
    public void The_same_seed_and_the_same_taps_give_the_same_heap()
    {
        string Run()
        {
            Play(24, seed: 9);
            foreach (int i in (int[])[0, 7, 3])
            {
                Tap(Context.AllProps![i]);
                Frames(20);
            }
            return string.Join(' ', Context.AllProps!.Select(prop => prop.Transform.Position));
        }
        string first = Run();
        InGameManager.Inst.EndScene();
        Loop.Reset();
        GameStart.Prepare();
        Assert.Equal(first, Run());
    }

    [Fact]
    public void Toys_are_spread_without_touching_and_a_crowd_blocks_nothing()
    {
        var random = new Random(4);
        float[] radii = [.. Enumerable.Range(0, 40).Select(i => .5f + i % 3 * .2f)];
        var places = PropPlacement.Spread(radii, new(-5, 0, -5), new(5, 12, 5), random);
        for (int i = 0; i < places.Length; i++)
            for (int j = 0; j < i; j++) Assert.True(Vector3.Distance(places[i], places[j]) >= radii[i] + radii[j] - .21f);
        Assert.Equal(200, PropPlacement.Spread([.. Enumerable.Repeat(1f, 200)], default, Vector3.One, random).Length);
        Assert.Empty(PropPlacement.Spread([], default, Vector3.One, random));
    }
}
