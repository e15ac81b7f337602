using System.Numerics;
using Dunnick.Common;
using Dunnick.InGame;
using Dunnick.InGame.Prop;
using Dunnick.InGame.State;
using Dunnick.InGame.Touch;
using Engine;

namespace Game.Tests.Stage;

/// <summary>The first stage has nine toys that lie apart: three apples, three bananas, three cans.</summary>
public class TouchTests : StageTest
{
    static Camera Eye => Env.Current!.MainCamera;

    static Vector2 Over(InGameNormalProp prop, float right = 0)
    {
        var pixel = Eye.ToScreen(prop.Transform.Position + Vector3.UnitX * right);
        return new(pixel.X, pixel.Y);
    }

    static Vector2 Aside => new(Screen.Width / 2f, Screen.Height * .1f);

    void Do(Action<int, Vector2> act, Vector2 pixel, int finger = 0)
    {
        act(finger, pixel);
        Frames(4);
    }

    void Settle()
    {
        Play(1);
        Frames(90);
    }

    [Fact]
    public void A_finger_picks_up_what_it_slides_onto_and_takes_it_when_it_lifts()
    {
        Settle();
        InGameNormalProp apple = Lying('A'), can = Lying('C');
        Do(Touches.Press, Over(apple));
        Assert.True(apple.IsSelected);
        Assert.Equal(1, apple.propRenderer.Outline);
        Do(Touches.Move, Over(can));
        Assert.True(can.IsSelected && !apple.IsSelected);
        Assert.Equal(0, apple.propRenderer.Outline);
        Frames(10);
        Assert.Equal(Vector3.One, apple.propRenderer.Transform.LocalScale);
        Assert.Equal(Vector3.Zero, apple.propRenderer.Transform.LocalPosition);
        Do(Touches.Release, Over(can));
        Assert.Equal([can], Context.SlotController.PropsInSlot);
    }

    [Fact]
    public void A_finger_that_leaves_every_toy_takes_none()
    {
        Settle();
        var apple = Lying('A');
        Do(Touches.Press, Over(apple));
        Do(Touches.Move, Aside);
        Do(Touches.Move, Aside + Vector2.UnitX);
        Assert.False(apple.IsSelected);
        Do(Touches.Release, Aside);
        Assert.Empty(Context.SlotController.PropsInSlot);
        // Lifted over another toy than the one it holds, it takes neither.
        Do(Touches.Press, Over(apple));
        Do(Touches.Release, Over(Lying('C')));
        Assert.Empty(Context.SlotController.PropsInSlot);
    }

    [Fact]
    public void Two_fingers_hold_two_toys()
    {
        Settle();
        InGameNormalProp apple = Lying('A'), can = Lying('C');
        Do(Touches.Press, Over(apple));
        Do(Touches.Press, Over(can), finger: 1);
        Assert.True(apple.IsSelected && can.IsSelected);
        Do(Touches.Release, Over(can), finger: 1);
        Assert.Equal([can], Context.SlotController.PropsInSlot);
        Assert.True(apple.IsSelected);
        Do(Touches.Release, Over(apple));
        Assert.Equal([can, apple], Context.SlotController.PropsInSlot);
        Assert.False(TouchManager.Inst.IsTouching);
    }

    [Fact]
    public void A_touch_beside_a_toy_counts_for_it_once_it_is_held()
    {
        Settle();
        var apple = Lying('A');
        var beside = Over(apple, right: 1.15f);
        // A quick tap is over before the physics has told what lies beside it.
        Touches.Press(0, beside);
        Frames(1);
        Assert.False(apple.IsSelected);
        Frames(3);
        Do(Touches.Move, beside + Vector2.UnitX);
        Assert.True(apple.IsSelected);
        Do(Touches.Release, beside + Vector2.UnitX);
        Assert.Equal([apple], Context.SlotController.PropsInSlot);
    }

    [Fact]
    public void Touches_that_begin_on_the_interface_or_outside_play_reach_no_toy()
    {
        Settle();
        var apple = Lying('A');
        var cover = new Widget(At.Fill()) { new Canvas { Order = 5 }, new Image(Texture.White) }.Place();
        Frame();
        Do(Touches.Press, Over(apple));
        cover.Destroy();
        Frame();
        Do(Touches.Move, Over(apple) + Vector2.One);
        Assert.False(apple.IsSelected);
        Do(Touches.Release, Over(apple));

        InGameManager.Inst.AddNextState<FlowStateInGameSuccess>();
        Frame();
        Assert.False(Tap(apple) && apple.IsSelected);
        Assert.Empty(Context.SlotController.PropsInSlot);
    }

    [Theory]
    [InlineData(0, .5f, 31)]
    [InlineData(0, 1.27f, 80)]
    [InlineData(254, 1, 100)]
    public void Drags_are_measured_on_the_glass(float dotsPerInch, float centimetres, int pixels)
    {
        Screen.DotsPerInch = dotsPerInch;
        Assert.Equal(pixels, TouchManager.GetDragThreshold(centimetres));
    }
}
