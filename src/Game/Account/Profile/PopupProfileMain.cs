using Engine;
using KR315.gRPC.Velmo;

public sealed partial class PopupProfileMain
{
    const float CountSeconds = .5f;

    public override void Show()
    {
        base.Show();
        var data = new ProfileData();
        UpdateProfile(data);
        (txtDay.Text, txtUID.Text) = (data.AppFirstDay, $"UID : {GrpcManager.Uid}");
        Count(txtLevel, data.Level);
        Count(txtFirstTryWins, data.FirstTryWins);
        Count(txtMaxWinStreak, data.MaxWinStreak);
        Count(txtCompetitionWinCount, data.LogisticsWinCount);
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

    /// <summary>Numbers to be proud of count up.</summary>
    static void Count(Label label, int to)
    {
        float shown = 0;
        Tweens.StopAll(label);
        Tween.Value(label, () => shown, value => label.Text = $"{(int)(shown = value)}", to, CountSeconds).Ease(Ease.OutCubic).Real();
    }

    static void OnClickProfileEdit() => PopupManager.Show(ePopupType.PROFILE_EDIT).RunAlone();
}
