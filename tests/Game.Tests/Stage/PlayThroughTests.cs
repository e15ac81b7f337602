using Dunnick.Common;
using Dunnick.InGame;
using Dunnick.InGame.Prop;
using R3;

namespace Game.Tests.Stage;

public class PlayThroughTests : StageTest
{
    public static IEnumerable<TheoryDataRow<int>> Stages => Enumerable.Range(1, 40).Select(stage => new TheoryDataRow<int>(stage));

    [Theory]
    [MemberData(nameof(Stages))]
    public void A_careful_player_clears_the_stage(int stage)
    {
        Play(stage);
        int merged = 0;
        Context.Events.OnPropMerged.Subscribe(triple =>
        {
            merged++;
            Assert.Single(triple.Select(prop => prop.PropType).Distinct());
        });
        for (int turn = 0; Result == null && turn < 400; turn++)
        {
            if (Choose() is { } prop) Tap(prop);
            Frames(25);
        }
        Assert.Equal(eFailType.NONE, Result);
        Assert.True(merged >= Context.Missions!.Sum(mission => mission.MissionCount) / 3);
        Assert.Empty(Errors);
    }

    /// <summary>What completes a triple first, then goals, then whatever lies on top of them; never more kinds than the rack can hold.</summary>
    static InGameNormalProp? Choose()
    {
        var rack = Context.SlotController.PropsInSlot.Where(prop => !prop.IsDestroyed).ToLookup(prop => prop.PropType);
        int room = Context.SlotController.MaxSlotCount - rack.Sum(kind => kind.Count());
        var free = Context.AllProps!.Where(prop => prop.IsInField && prop.IsIdle
            && StageDump.SpotOn(prop, Env.Current!.MainCamera).IsReachable).ToLookup(prop => prop.PropType);
        return free.Where(kind => 3 - rack[kind.Key].Count() <= Math.Min(room, kind.Count()))
            .OrderByDescending(kind => rack[kind.Key].Count()).ThenByDescending(kind => kind.First().IsMissionProp).ThenByDescending(kind => kind.Count())
            .FirstOrDefault()?.First();
    }
}
