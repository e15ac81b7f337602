using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

public sealed class StickTests : BattleTest
{
    static UIJoystick Joystick => InGameUI.Inst.Joystick;
    static Vector2 Stand => new(Joystick.Stick.Base.WorldCentre.X, Joystick.Stick.Base.WorldCentre.Y);

    /// <summary>One finger does this; the game has seen it afterwards.</summary>
    void Do(Action<int, Vector2> act, int finger, Vector2 place)
    {
        act(finger, place);
        Frames(2);
    }

    /// <summary>With nothing left over the town.</summary>
    void Begin()
    {
        Play(3);
        Frames(60);
    }

    [Fact]
    public void It_comes_to_the_first_finger_and_goes_home_without_it()
    {
        Begin();
        Vector2 home = Stand, place = home + new Vector2(-90, 260), right = new(60, 0);
        Do(Touches.Press, 0, place);
        Assert.Equal(place, Stand);
        Do(Touches.Move, 0, place + new Vector2(3, 2));
        Assert.False(Joystick.InputEnable); // a resting finger trembles
        Do(Touches.Move, 0, place + right);
        Assert.Equal(Vector2.UnitX, Joystick.Input);

        Do(Touches.Press, 1, home);
        Do(Touches.Move, 1, home - right);
        Do(Touches.Release, 1, home - right);
        Assert.Equal((place, Vector2.UnitX), (Stand, Joystick.Input));

        Do(Touches.Release, 0, place + right);
        Assert.Equal((home, false), (Stand, Joystick.InputEnable));
    }

    [Fact]
    public void Hidden_under_a_finger_it_obeys_the_next_one()
    {
        Begin();
        Do(Touches.Press, 0, Stand);
        Joystick.Hide();
        Frames(2);
        Joystick.Show();
        Frames(2);
        var home = Stand;
        Do(Touches.Press, 1, home);
        Do(Touches.Move, 1, home + new Vector2(0, 60));
        Assert.Equal(Vector2.UnitY, Joystick.Input);
    }

    [Fact]
    public void It_appears_under_a_finger_that_could_not_wait()
    {
        Begin();
        Joystick.Hide();
        Do(Touches.Press, 0, Stand);
        Do(Touches.Move, 0, Stand + new Vector2(60, 0));
        Assert.False(Joystick.InputEnable);
        Joystick.Show();
        Frames(2);
        Assert.Equal(Vector2.UnitX, Joystick.Input);
    }

    [Fact]
    public void It_can_know_eight_directions_and_be_dragged_along()
    {
        Begin();
        var stick = Joystick.Stick;
        (stick.SnapX, stick.SnapY) = (true, true);
        var start = Stand;
        Do(Touches.Press, 0, start);
        Do(Touches.Move, 0, start + new Vector2(50, 87)); // 30 degrees from straight up
        Assert.Equal(Vector2.One, stick.Direction);
        Do(Touches.Move, 0, start + new Vector2(17, 98));
        Assert.Equal(Vector2.UnitY, stick.Direction);

        Joystick.Show(JoystickType.Dynamic);
        float radius = stick.Base.Width / 2 * Canvas.PixelsPerUnit;
        Do(Touches.Move, 0, start + new Vector2(0, 3 * radius));
        Assert.Equal(2 * radius, Stand.Y - start.Y, 1f);
        Do(Touches.Release, 0, start);
        Assert.False(stick.Stand.Active);
    }
}
