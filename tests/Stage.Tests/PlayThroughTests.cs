using Dunnick.InGame;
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
            if (CarefulPlayer.Choose(Context) is { } prop) Tap(prop);
            Frames(25);
        }
        Assert.Equal(eFailType.NONE, Result);
        Assert.True(merged >= Context.Missions!.Sum(mission => mission.MissionCount) / 3);
        Assert.Empty(Errors);
    }
}
