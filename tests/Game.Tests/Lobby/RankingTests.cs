using Dunnick.UI;
using Engine;
using Game.Tests.Stage;

namespace Game.Tests.Lobby;

public sealed class RankingTests : StageTest
{
    [Theory]
    [InlineData(1, "250+")]
    [InlineData(240, "250+")]
    [InlineData(241, "60")]
    [InlineData(299, "2")]
    [InlineData(300, "1")] // after the last level, too
    public void Whoever_comes_far_stands_among_the_others(int level, string rank)
    {
        Facade.stage = level;
        new Widget(At.Fill(), "Lobby") { new Canvas(), TempLeaderboard.Build(out var board) }.Place();
        board.Show();
        Assert.Equal((rank, $"{level}"), (board.myRanking.txtRank.Text, board.myRanking.txtScore.Text));
    }
}
