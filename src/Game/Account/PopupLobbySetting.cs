using Engine;
using KR315.gRPC.Velmo;
using static PopupLobbyFollowLike;

public sealed partial class PopupLobbySetting
{
    public override void Show()
    {
        base.Show();
        UpdateView();
    }

    public void UpdateView()
    {
        ShowSwitches(slides: false);
        txtUID.Text = $"UID : {GrpcManager.Uid}";
        var player = PDManager.Data.Info;
        (goFacebookLike.Active, goInstagramFollow.Active) = (!player.IsFacebookLike, !player.IsInstagramFollow);
        (txtFacebookReward.Text, txtInstagramReward.Text) = (RewardText(eType.Facebook), RewardText(eType.Instagram));
    }

    void ShowSwitches(bool slides)
    {
        btnBGM.Set(Facade.IsBGM, slides);
        btnSFX.Set(Facade.IsSFX, slides);
        btnVibrate.Set(Facade.IsVibrate, slides);
        btnAlarm.Set(Facade.IsAlarm, slides);
        btnHint.Set(Facade.IsHint, slides);
    }

    // ---- switches -----------------------------------------------------------------------------------------------------

    void OnClickBGM()
    {
        Facade.BgmPrefs = !Facade.BgmPrefs;
        SoundManager.SetBGMVolume(Facade.IsBGM ? 1 : 0);
        ShowSwitches(slides: true);
    }

    void OnClickSFX()
    {
        Facade.SfxPrefs = !Facade.SfxPrefs;
        SoundManager.SetSFXVolume(Facade.IsSFX ? 1 : 0);
        ShowSwitches(slides: true);
    }

    void OnClickVibrate()
    {
        Facade.VibratePrefs = !Facade.VibratePrefs;
        FeedBackManager.HapticEat(); // felt only when it is on now
        ShowSwitches(slides: true);
    }

    void OnClickAlarm()
    {
        Facade.AlarmPrefs = !Facade.AlarmPrefs;
        ShowSwitches(slides: true);
    }

    void OnClickHint()
    {
        Facade.HintPrefs = !Facade.HintPrefs;
        ShowSwitches(slides: true);
    }

    // ---- ways on ------------------------------------------------------------------------------------------------------

    void OnClickSave() => PopupManager.Show(ePopupType.LOGIN).RunAlone();
    void OnClickHelp() => GamePages.Open(GamePages.Support);
    void OnClickPrivacy() => GamePages.Open(GamePages.Terms);
    void OnClickChangeNickName() => PopupManager.Show(ePopupType.NICKNAME).RunAlone();
    void OnClickDelete() => PopupManager.Show(ePopupType.DELETE_ACCOUNT).RunAlone();
    void OnClickFacebookLike() => OpenGift(eType.Facebook).RunAlone();
    void OnClickInstagramFollow() => OpenGift(eType.Instagram).RunAlone();

    async Task OpenGift(eType type)
    {
        if (await PopupManager.Show<PopupLobbyFollowLike>() is not { } gift) return;
        gift.SetType(type);
        gift.OnReward.Add(UpdateView, Life);
    }
}
