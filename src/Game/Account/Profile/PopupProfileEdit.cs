using Engine;
using KR315.gRPC.Velmo;

public sealed partial class PopupProfileEdit
{
    public enum eViewType { AVATAR, FRAME }

    const float Pop = 1.12f, PopTime = .25f;

    TabViewController<eViewType> _tabController = null!;

    protected override void OnCreate()
    {
        base.OnCreate();
        _tabController = new(tabs, OnTabSelect, eViewType.AVATAR);
        avatarView.OnDataChanged.Add(UpdateProfile);
        frameView.OnDataChanged.Add(UpdateProfile);
    }

    protected override void OnEnable()
    {
        PDManager.Data.Info.OnProfileChanged.Add(UpdateNickName, Life);
        FacebookPictureManager.Inst.OnMyFacebookProfileUpdated.Add(UpdateProfile, Life);
    }

    public override void Show()
    {
        base.Show();
        InputManager.AddEscapeStack(Object, OnClickClose);
        avatarView.Reset();
        frameView.Reset();
        _tabController.SelectTab();
        UpdateNickName();
    }

    public override void Hide()
    {
        InputManager.RemoveEscapeStack(Object);
        base.Hide();
    }

    void OnTabSelect(eViewType type)
    {
        (avatarView.Object.Active, frameView.Object.Active) = (false, false);
        if (type == eViewType.FRAME) frameView.Show();
        else avatarView.Show();
    }

    /// <summary>Shows what the player would look like.</summary>
    void UpdateProfile()
    {
        profileView.SetPlayer(avatarView.ChosenId, frameView.ChosenId);
        frameView.ShowAvatar(avatarView.ChosenId);
        var head = profileView.Transform;
        Tweens.StopAll(head);
        new Sequence(head).Append(head.ScaleTo(Pop, PopTime / 2)).Append(head.ScaleTo(1, PopTime / 2)).Real();
    }

    void UpdateNickName()
    {
        txtNickName.Text = PDManager.Data.Info.GetNickName();
        txtUID.Text = $"UID : {GrpcManager.Uid}";
    }

    static void OnClickNickName() => PopupManager.Show(ePopupType.NICKNAME).RunAlone();

    void OnClickSave()
    {
        var player = PDManager.Data.Info;
        var (avatar, frame) = (avatarView.ChosenId, frameView.ChosenId);
        player.SetAvatarId(avatar);
        player.SetFrameId(frame);
        PDManager.SaveImmediately();
        player.SyncServerProfileIdx().RunAlone();
        sparkles.PlayFx();
        PopupManager.ShowToast("PopupProfile_Toast_Save".Localize()).RunAlone();
    }

    void OnClickClose()
    {
        if (avatarView.HasChanged || frameView.HasChanged) AskToSave().RunAlone();
        else Hide();
    }

    async Task AskToSave()
    {
        if (await PopupManager.Show<PopupCommon>() is not { } question) return;
        question.SetData("PopupProfile_CommonPopup_Title".Localize(), "PopupProfile_CommonPopup_Desc".Localize(),
            (true, "PopupProfile_CommonPopup_BtnY".Localize(), () => Leave(OnClickSave)),
            (true, "PopupProfile_CommonPopup_BtnN".Localize(), () => Leave(null)));

        void Leave(Action? before)
        {
            before?.Invoke();
            Hide();
            question.Hide();
        }
    }
}
