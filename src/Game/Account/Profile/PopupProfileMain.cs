using Engine;
using KR315.gRPC.Velmo;

public sealed partial class PopupProfileMain
{
    public override void Show()
    {
        base.Show();
        var data = new ProfileData();
        UpdateProfile(data);
        (txtDay.Text, txtUID.Text) = (data.AppFirstDay, $"UID : {GrpcManager.Uid}");
        txtLevel.CountTo(data.Level).Real();
        txtFirstTryWins.CountTo(data.FirstTryWins).Real();
        txtMaxWinStreak.CountTo(data.MaxWinStreak).Real();
        txtCompetitionWinCount.CountTo(data.LogisticsWinCount).Real();
    }

    protected override void OnEnable()
    {
        PDManager.Data.Info.OnProfileChanged.Add(UpdateProfile, Life);
        FacebookPictureManager.Inst.OnMyFacebookProfileUpdated.Add(UpdateProfile, Life);
    }

    void UpdateProfile() => UpdateProfile(new());

    void UpdateProfile(ProfileData data)
    {
        profileView.SetPlayer(data.AvatarId, data.FrameId);
        txtNickName.Text = data.NickName;
    }

    static void OnClickProfileEdit() => PopupManager.Show(ePopupType.PROFILE_EDIT).RunAlone();
}
