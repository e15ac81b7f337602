using Engine;

namespace Dunnick.UI;

public sealed partial class TempLeaderboard : ILobbyPage
{
    /// <summary>Whoever has not come as far as the players of the list.</summary>
    const int Unranked = 999;

    static IReadOnlyList<FakeRank> Players => Facade.Spec.FakeRank.All;

    public void Show()
    {
        foreach (var ((head, name, score), player) in winners.Zip(Players))
        {
            head.SetData(player.Avatar, player.Frame);
            (name.Text, score.Text) = (player.user_id, $"{player.score}");
        }
        loopGridView.SetCount(Players.Count - winners.Count);
        ShowPlayer();
    }

    protected override void OnEnable() => PDManager.Data.Info.OnProfileChanged.Add(ShowPlayer, Life);

    void ShowPlayer()
    {
        int ahead = Players.Count(player => player.score > Facade.stage);
        int rank = ahead < Players.Count ? ahead + 1 : Unranked;
        myRanking.SetData(new() { rank = rank, score = Facade.stage, user_id = PDManager.Data.Info.GetNickName() }, isMyRank: true);
    }

    Widget? OnGetItem(ListView list, int index)
    {
        var row = list.Cell("Leaderboard_Rank_Slot_Player_1", () => TempRanking.Build(out _));
        row.Get<TempRanking>()!.SetData(Players[winners.Count + index], isMyRank: false);
        return row;
    }
}
