namespace Dunnick.UI;

public sealed partial class TempRanking
{
    const int LastNumbered = 250;

    public void SetData(FakeRank data, bool isMyRank)
    {
        (defaultPanel.Active, myPanel.Active) = (!isMyRank, isMyRank);
        (rank1st.Active, rank2nd.Active, rank3rd.Active, rankOther.Active) = (data.rank == 1, data.rank == 2, data.rank == 3, data.rank > 3);
        txtRank.Text = data.rank <= LastNumbered ? $"{data.rank}" : $"{LastNumbered}+";
        (txtScore.Text, txtName.Text) = ($"{data.score}", data.user_id);
    }
}
