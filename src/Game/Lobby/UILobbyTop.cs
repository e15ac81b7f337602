using Engine;
using Zanth.Module;

public sealed partial class UILobbyTop
{
    protected override void OnEnable()
    {
        TimeSystem.Inst.OnQuarterSecond.Add(CheckHeartTime, Life);
        TimeContentManager.Inst.OnTimeBoostChanged.Add(CheckHeartTime, Life);
        ItemSystem.AddListener(eItem.HEART, CheckHeartTime, Life);
        PDManager.Data.Info.OnProfileChanged.Add(UpdateProfile, Life);
        FacebookPictureManager.Inst.OnMyFacebookProfileUpdated.Add(UpdateProfile, Life);
        CheckHeartTime();
        UpdateProfile();
    }

    void CheckHeartTime()
    {
        Utils.CheckHeartTime(out bool isEndless, out string text);
        txtHeartTime.Text = text;
        (goHeartNormal.Active, goHeartBoost.Active) = (!isEndless, isEndless);
        goHeartAdd.Active = !isEndless && ItemSystem.GetAmount(eItem.HEART) < TimeContentManager.GetHeartMaxAmount();
        txtHeartTime.Rect.Set(HeartTimeAt(goHeartAdd.Active));
    }

    void UpdateProfile()
    {
        var player = PDManager.Data.Info;
        profileView.SetPlayer(player.AvatarId, player.FrameId);
    }

    /// <summary>The lesson goes straight to the place where a name is chosen.</summary>
    void OnClickProfile()
    {
        int unlock = (int)SpecCall.Option(eOption.LOCK_PROFILE);
        if (Facade.stage < unlock) PopupManager.ShowToast("PopupLobbyStart_WinningStreakLock".Localize(unlock)).RunAlone();
        else PopupManager.Show(TutorialManager.Inst.IsPlaying ? ePopupType.PROFILE_EDIT : ePopupType.PROFILE_MAIN).RunAlone();
    }

    void OnClickCoin() => LobbyUI.Inst.Bottom.Select(UILobbyBottom.eViewType.TAB_1);
    void OnClickHeart() => PopupManager.Show(ePopupType.LOBBY_HEART_BUY).RunAlone();
}
