using System.Numerics;

namespace Dunnick.HoleBattle;

/// <summary>How a hole that has grown comes past the border of a town.</summary>
public sealed class WallTests : BattleTest
{
    void Grow(int level, Vector3 place)
    {
        Play(level);
        Battle.Hole.AddExp(100000);
        Battle.Hole.IsInvincible = true;
        Frames(60);
        Battle.Hole.Transform.Position = place;
    }

    [Fact]
    public void It_never_lies_under_a_corner_that_sticks_out()
    {
        Grow(24, new(-10.5f, 0, 12.5f));
        Vector3 low = new(-5, 0, 13), high = new(3, 0, 27); // a bay between two quarters of the town
        UIJoystick.Steered = Vector2.UnitX;
        for (int i = 0; i < 300; i++)
        {
            Frame();
            var hole = Battle.Hole.Transform.Position;
            Assert.True(Vector3.Distance(hole, Vector3.Clamp(hole, low, high)) > 1.1f * Battle.Hole.Radius);
        }
        Assert.True(Battle.Hole.Transform.Position.X > high.X);
    }

    [Fact]
    public void It_takes_the_middle_of_a_way_that_is_too_narrow()
    {
        Grow(18, new(.3f, 0, 0));
        UIJoystick.Steered = -Vector2.UnitY;
        for (int i = 0; i < 120 && Battle.Hole.Transform.Position.Z > -6; i++) Frame();
        Assert.Equal(1, Battle.Hole.Transform.Position.X, .01f);
        Frames(60);
        Assert.True(Battle.Hole.Transform.Position.Z < -10);
    }
}
