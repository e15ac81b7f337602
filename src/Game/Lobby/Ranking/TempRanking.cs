namespace Dunnick.UI;

public sealed partial class TempRanking
{
    const int LastNumbered = 250;

    public void SetData(FakeRank data, bool isMyRank)
    {
        (defaultPanel.Active, myPanel.Active) = (!isMyRank, isMyRank);
        txtRank.Text = data.rank <= LastNumbered ? $"{data.rank}" : $"{LastNumbered}+";
        if (isMyRank) profileView.SetPlayer(PDManager.Data.Info.AvatarId, PDManager.Data.Info.FrameId);
        else profileView.SetData(data.Avatar, data.Frame);
        (txtScore.Text, txtName.Text) = ($"{data.score}", data.user_id);
    }
}
