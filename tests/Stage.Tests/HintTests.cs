using Dunnick.InGame;
using Dunnick.InGame.Prop;
using Engine;

namespace Game.Tests.Stage;

/// <summary>Hints begin with stage 11; that one has six kinds.</summary>
public class HintTests : StageTest
{
    static InGameNormalProp[] Outlined => [.. Context.AllProps!.Where(prop => prop.propRenderer.Outline > 0)];

    void Seconds(double seconds) => Frames((int)(seconds * 60));

    [Fact]
    public void After_three_idle_seconds_three_alike_stand_out_for_two()
    {
        Play(11);
        Seconds(2.9);
        Assert.Empty(Outlined);
        Seconds(.5);
        var shown = Outlined;
        Assert.Equal(3, shown.Length);
        Assert.Single(shown.Select(prop => prop.PropType).Distinct());
        Seconds(2.2);
        Assert.Empty(Outlined);
        Seconds(3);
        Assert.Equal(3, Outlined.Length);
        Context.EventPublisher.BoosterUsedSubject.OnNext(eItem.ITEM_SMALLIZE);
        Seconds(.3);
        Assert.Empty(Outlined);
        Seconds(2.5);
        Assert.Empty(Outlined);
        Seconds(.5);
        Assert.Equal(3, Outlined.Length);
    }

    [Fact]
    public void No_hints_for_beginners_for_resting_fingers_or_against_the_players_will()
    {
        Play(10);
        Seconds(6);
        Assert.Empty(Outlined);
        InGameManager.Inst.EndScene();

        Play(11);
        Touches.Press(0, new(5, 5));
        Seconds(6);
        Assert.Empty(Outlined);
        Touches.Release(0, new(5, 5));
        Facade.HintPrefs = false;
        Seconds(6);
        Assert.Empty(Outlined);
    }

    [Theory]
    // What lies in the rack (a small one has been hit by a rocket), and how many of the three suggested ones do.
    [InlineData("AABC", 0)]
    [InlineData("AABCD", 1)]
    [InlineData("AABCDE", 2)]
    [InlineData("ABCDEF", null)]
    [InlineData("aABCDE", null)]
    public void The_fuller_the_rack_the_more_a_hint_keeps_to_it(string rack, int? inRack)
    {
        Play(11);
        foreach (char kind in rack) Take(char.ToUpperInvariant(kind));
        Seconds(1);
        if (char.IsLower(rack[0])) Context.SlotController.PropsInSlot[0].RemoveFromItem();
        var suggested = Context.SlotController.GetHintableProps();
        Assert.Equal(inRack == null ? null : 3, suggested?.Count);
        if (inRack > 0) Assert.Equal(inRack, suggested!.Count(prop => !prop.IsInField));
        if (suggested != null) Assert.Single(suggested.Select(prop => prop.PropType).Distinct());
    }

    [Theory]
    [InlineData("")]
    [InlineData("ABCDE")]
    [InlineData("AABBCC")]
    public void Hinted_toys_lie_free_in_a_large_heap(string rack)
    {
        Play(24);
        foreach (char kind in rack) Take(kind);
        Seconds(3);
        for (int i = 0; i < 20; i++)
            Assert.All(Context.SlotController.GetHintableProps()!, prop => Assert.True(!prop.IsInField || InGameContext.LiesFree(prop), $"{prop}, {i}"));
    }

    [Fact]
    public void The_vacuum_finds_an_open_goal_with_toys_in_the_field()
    {
        Play(11);
        var found = new List<InGameNormalProp>();
        Assert.True(Context.GetMissionProps(found));
        Assert.Equal(3, found.Count);
        Assert.All(found, prop => Assert.True(prop.IsMissionProp && prop.IsInField));
        Assert.False(Context.FindRandomTargetsInField(found[0].PropType, 100, found));
        Assert.Equal(3, found.Count);
        foreach (var goal in Context.Missions!) Context.DecreaseMissionCount(goal.PropType, goal.MissionCount);
        Assert.False(Context.GetMissionProps(found));
        Assert.Empty(found);

        // Rockets take what no goal asks for first, three at a time.
        var targets = Context.GetAbleToTargetProps(2);
        Assert.Equal(6, targets.Count);
        Assert.DoesNotContain(targets, prop => prop.IsMissionProp);
        Assert.Equal(Context.AllProps!.Count, Context.GetAbleToTargetProps(0).Count);
    }

    [Fact]
    public void An_outline_fades_in_once_and_out_completely()
    {
        Play(1);
        var prop = Lying('A');
        var look = prop.propRenderer;
        prop.FadeInOutline(.25f);
        Frames(8);
        Assert.InRange(look.Outline, .01f, .9f);
        float before = look.Outline;
        prop.FadeInOutline(.25f); // changes nothing
        Assert.Equal(before, look.Outline);
        prop.FadeOutOutline(.25f);
        Assert.Equal(1, look.Outline);
        Frames(20);
        Assert.Equal((0, 1f), (look.Outline, look.Transform.LocalScale.X));
    }
}
