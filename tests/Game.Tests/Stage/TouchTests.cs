using System.Numerics;
using Dunnick.Common;
using Dunnick.InGame;
using Dunnick.InGame.Prop;
using Dunnick.InGame.Touch;
using Engine;

namespace Game.Tests.Stage;

public class TouchTests : StageTest
{
    static Vector2 Spot(InGameNormalProp prop) => StageDump.SpotOn(prop, Env.Current!.MainCamera).Pixel;

    /// <summary>A stage whose heap has come to rest, and the toys in it that can be tapped.</summary>
    List<InGameNormalProp> Free(int stage)
    {
        Play(stage);
        Frames(90);
        return Context.AllProps!.FindAll(prop => StageDump.SpotOn(prop, Env.Current!.MainCamera).IsReachable);
    }

    void Press(int finger, Vector2 at) { Touches.Press(finger, at); Frames(2); }
    void Move(int finger, Vector2 at) { Touches.Move(finger, at); Frames(2); }
    void Release(int finger, Vector2 at) { Touches.Release(finger, at); Frames(2); }

    [Fact]
    public void A_click_needs_the_finger_to_be_lifted_on_what_it_has_picked_up()
    {
        var free = Free(12);
        var (one, other, third) = (free[0], free[1], free[2]);
        Press(0, Spot(one));
        Assert.True(one.IsSelected && one.IsInField);
        Move(0, Spot(other));
        Assert.True(!one.IsSelected && other.IsSelected);
        Release(0, Spot(other));
        Assert.True(one.IsInField && !other.IsInField);

        Press(0, Spot(third));
        Release(0, Spot(one));
        Assert.True(one.IsInField && third.IsInField && !one.IsSelected && !third.IsSelected);
        Assert.False(TouchManager.Inst.IsTouching);
    }

    [Fact]
    public void Two_fingers_hold_two_toys()
    {
        var free = Free(12);
        Press(0, Spot(free[0]));
        Press(1, Spot(free[1]));
        Assert.True(free[0].IsSelected && free[1].IsSelected);
        Release(1, Spot(free[1]));
        Assert.True(free[0].IsSelected && free[0].IsInField && !free[1].IsInField);
        TouchManager.Inst.CancelAllTouches();
        Release(0, Spot(free[0]));
        Assert.True(free[0].IsInField && !free[0].IsSelected);
    }

    [Fact]
    public void A_finger_held_beside_a_toy_picks_it_up()
    {
        var prop = Free(1)[0];
        var camera = Env.Current!.MainCamera;
        Collider? Under(Vector2 pixel)
        {
            var ray = camera.ToRay(pixel);
            return Physics.Raycast(ray.Origin, ray.Direction, 80, Layers.Mask("Prop", "Ground"))?.Collider;
        }
        var beside = Spot(prop);
        while (Under(beside) == prop.propCollider) beside.X += 2;
        beside.X += 6;
        Press(0, beside);
        Assert.False(prop.IsSelected);
        Frames(3);
        Move(0, beside + Vector2.UnitX);
        Assert.True(prop.IsSelected);
        Release(0, beside + Vector2.UnitX);
        Assert.False(prop.IsInField);
    }

    [Theory]
    [InlineData(0, .5f, 31)]
    [InlineData(0, 1.27f, 80)]
    [InlineData(254, 1, 100)]
    public void Lengths_on_the_glass(float dotsPerInch, float centimetres, int pixels)
    {
        Screen.DotsPerInch = dotsPerInch;
        Assert.Equal(pixels, TouchManager.GetDragThreshold(centimetres));
    }

    [Fact]
    public void A_hint_shows_three_toys_for_a_while_and_gives_way_to_a_finger()
    {
        Play(24);
        var props = Context.AllProps!;
        Frames(200);
        Assert.Equal(3, props.Count(prop => prop.propRenderer.Outline == 1));
        Frames(125);
        Assert.DoesNotContain(props, prop => prop.propRenderer.Outline > 0);
        Frames(200);
        var touched = props.First(prop => prop.propRenderer.Outline == 1 && StageDump.SpotOn(prop, Env.Current!.MainCamera).IsReachable);
        Press(0, Spot(touched));
        Frames(30);
        Assert.Equal([touched], props.Where(prop => prop.propRenderer.Outline > 0));
        Release(0, Spot(touched));
        Frames(30);
        Assert.DoesNotContain(props, prop => prop.propRenderer.Outline > 0);
        Assert.Equal(1, touched.propRenderer.Transform.LocalScale.X, .001f);
        Assert.Empty(Errors);
    }
}
