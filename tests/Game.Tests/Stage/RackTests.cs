using Dunnick.InGame;
using Dunnick.InGame.Prop;
using Dunnick.InGame.Slot;
using Dunnick.InGame.State;
using Engine;

namespace Game.Tests.Stage;

/// <summary>Stage 10 has six kinds of nine toys each: A to F.</summary>
public class RackTests : StageTest
{
    static InGameSlotController Rack => Context.SlotController;

    /// <summary>The rack's list as letters; small ones are dead entries.</summary>
    static string Told => string.Concat(Rack.PropsInSlot.Select(prop =>
    {
        char letter = "ABCDEF".First(letter => Kind(letter) == prop.PropType);
        return prop.IsDestroyed ? char.ToLowerInvariant(letter) : letter;
    }));

    [Theory]
    // A letter takes a toy, a point waits for all to land, a digit lets a booster choose that entry, < takes the last one out.
    [InlineData("AAB.B", "AABB")]
    [InlineData("AAB.A", "AAAB")]
    [InlineData("AAB.C", "AABC")]
    [InlineData("ABA", "AAB")]
    [InlineData("AAB.1A", "AAaB")]
    [InlineData("AB.0A", "aBA")]
    [InlineData("AAA", "AAA")]
    [InlineData("AAA.", "")]
    [InlineData("AAAA.", "A")]
    [InlineData("ABABA.", "BB")]
    [InlineData("AABBAB.", "")]
    [InlineData("AABBCC.A.DE", "BBCCDE")]
    [InlineData("ABCDEFA.B", "AABCDEF")]
    [InlineData("ABCDEFA2B", "AACDEFB")]
    [InlineData("ABC.<", "AB")]
    [InlineData("ABC.2<", "Ac")]
    [InlineData("AB.C<", "ABC")]
    public void The_list_of_the_rack(string steps, string expected)
    {
        Play(10);
        foreach (char step in steps)
        {
            if (char.IsLetter(step)) Take(step);
            else if (step == '.') Frames(110);
            else if (step == '<') Rack.PopLastSlottedProp();
            else Rack.PropsInSlot[step - '0'].TargetedByItem();
        }
        Assert.Equal(expected, Told);
        for (int i = 0; i < Rack.PropsInSlot.Count; i++)
            if (!Rack.PropsInSlot[i].IsDestroyed) Assert.Equal(i, Rack.PropsInSlot[i].targetSlotIndex);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_last_free_slot_that_completes_three_loses_nothing_and_a_full_rack_does()
    {
        Play(10);
        foreach (char kind in "AABCDE") Take(kind);
        Frames(60);
        Take('A');
        Frames(60);
        Assert.IsType<FlowStateInGamePlay>(InGameManager.Inst.CurrentFlowState);
        Assert.Equal("BCDE", Told);
        foreach (char kind in "AFA") Take(kind);
        Frames(60);
        Assert.Equal(eFailType.BOMB, Result);
    }

    [Fact]
    public void A_flying_toy_follows_its_slot_without_starting_anew()
    {
        Play(10);
        foreach (char kind in "AB") Take(kind);
        Frames(40);
        var late = Take('C');
        Frames(12);
        Take('A');
        Frames(14); // 0.4 seconds after the first tap
        Assert.True(late.IsSlotted);
        Assert.Equal(3, late.slotIndex);
        var slot = Rack.GetSlot(3)!;
        Assert.Equal(slot.PropRootTransform, late.Transform.Parent);
        Frames(30);
        Assert.Equal("AABC", Told);
    }

    [Fact]
    public void Toys_behind_a_merge_set_off_one_after_another_and_pass_every_slot()
    {
        Play(10);
        foreach (char kind in "AABCD") Take(kind);
        Frames(60);
        Take('A');
        InGameNormalProp[] behind = [.. Rack.PropsInSlot.Skip(3)];
        FramesUntil(() => Rack.PropsInSlot.Count == 3, 2);
        var starts = new double[3];
        var passed = new HashSet<int>();
        var places = Array.ConvertAll(behind, prop => prop.Transform.Position.X);
        double begin = Time.Scaled;
        while (behind.Any(prop => !prop.IsSlotted))
        {
            Frame();
            passed.Add(behind[2].slotIndex);
            for (int i = 0; i < 3; i++)
                if (starts[i] == 0 && MathF.Abs(behind[i].Transform.Position.X - places[i]) > .001f) starts[i] = Time.Scaled - begin;
        }
        Assert.Equal([5, 4, 3, 2], passed);
        Assert.InRange(starts[1] - starts[0], .03, .07);
        Assert.InRange(starts[2] - starts[1], .03, .07);
    }

    [Fact]
    public void The_sweep_throws_everything_back_into_the_field()
    {
        Play(10);
        int goal = Context.Missions![0].CurrentCount;
        foreach (char kind in "AABCDEF") Take(kind);
        Frames(60);
        Assert.Equal(eFailType.BOMB, Result);
        var thrown = Rack.PropsInSlot.ToArray();
        var clearing = Rack.RunClearAllSlotsAsync();
        FramesUntil(() => clearing.IsCompleted, 4);
        Frames(90);
        Assert.Empty(Rack.PropsInSlot);
        Assert.Equal(goal, Context.Missions![0].CurrentCount);
        foreach (var prop in thrown)
        {
            Assert.True(prop is { IsInField: true, IsIdle: true });
            Assert.InRange(prop.Transform.Position.Z, -StageLayout.HalfDepth - 1, StageLayout.HalfDepth);
            Assert.InRange(prop.Transform.Position.X, -StageLayout.HalfWidth, StageLayout.HalfWidth);
            Assert.Equal(1, prop.Transform.Scale.X, .01f);
        }
        Assert.Empty(Errors);
    }
}
