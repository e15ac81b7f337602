using Engine;
using Game.Tests.Player;
using KR315.gRPC.Velmo;
using Server;

namespace Game.Tests.Account;

/// <summary>The player's name and looks, with the real server behind them.</summary>
public sealed class ProfileTests : PlayerTest
{
    static string NewName(PopupNickName popup, string name)
    {
        popup.inputField.Text = name;
        return popup.txtWarning.Text;
    }

    void Start()
    {
        PersistentRoot.Make();
        Enter();
    }

    T Open<T>(ePopupType type) where T : PopupBase
    {
        PopupManager.Show(type).RunAlone();
        Until(() => PopupManager.GetPopup<T>() is { Object.IsActive: true });
        Frames(30); // until it has opened
        return PopupManager.GetPopup<T>()!;
    }

    [Fact]
    public void A_name_is_judged_while_it_is_typed()
    {
        Start();
        var popup = Open<PopupNickName>(ePopupType.NICKNAME);
        Assert.Equal(($"Player_{GrpcManager.Uid}", ""), (popup.inputField.Text, popup.txtWarning.Text));
        foreach (var (name, warning) in new[]
        {
            ($"Player_{GrpcManager.Uid}", ""), ("M", ""), ("Mila_Toys", ""), ("Mila Toys", "Use only letters, numbers and _"), ("Abcdefghijklm", "Use at most 12 characters."),
            ("superADMIN", "This name contains a word that is not allowed."), ("Player_x", "This name is reserved."), ("Mila", ""),
        }) Assert.Equal(warning, NewName(popup, name));
        NewName(popup, "M");
        Tap("PopupNickName.ApplyNickName");
        Assert.Equal(("Use at least 2 characters.", true), (popup.txtWarning.Text, popup.inputField.IsSelected));
        NewName(popup, "Mila");
        Tap("PopupNickName.CheckNickName");
        Until(() => PopupManager.GetPopup<PopupToast>()?.Object.GetBelow<Label>()?.Text == "This name is available!");
        Assert.True(popup.inputField.IsSelected);
    }

    [Fact]
    public void A_name_is_saved_once_the_server_has_it()
    {
        Start();
        var popup = Open<PopupNickName>(ePopupType.NICKNAME);
        popup.SetCloseButtonOff();
        NewName(popup, "Mila");
        Network.IsCutOff = true;
        Tap("PopupNickName.ApplyNickName");
        Until(() => popup.txtWarning.Text == "Please check your Internet connection.");
        Assert.True(popup.goClose.Active); // nobody is kept in by a lost connection
        OwnServer.HasFailed = true;
        Tap("PopupNickName.ApplyNickName");
        Until(() => popup.txtWarning.Text == "Toast_FilesClosed".Localize()); // no network is to blame for that
        (OwnServer.HasFailed, Network.IsCutOff) = (false, false);

        Manager.Deadline = .5;
        Backend.Faults.Add("PlayerService/Patch", FaultEffect.DropAnswer);
        Tap("PopupNickName.ApplyNickName");
        Until(() => popup.txtWarning.Text.Length > 0 || !PopupManager.IsOpened(ePopupType.NICKNAME));
        if (PopupManager.IsOpened(ePopupType.NICKNAME)) Tap("PopupNickName.ApplyNickName");
        Until(() => !PopupManager.IsOpened(ePopupType.NICKNAME));
        Assert.Equal("Mila", Data.Info.GetNickName());

        popup = Open<PopupNickName>(ePopupType.NICKNAME);
        Keys.Press(KeyCode.Enter); // whoever keeps the old name is done too
        Until(() => !PopupManager.IsOpened(ePopupType.NICKNAME));
        Assert.Equal("", popup.txtWarning.Text);
    }

    [Fact]
    public void Looks_are_tried_on_and_kept_only_when_saved()
    {
        Start();
        var editor = Open<PopupProfileEdit>(ePopupType.PROFILE_EDIT);
        Slot(editor.avatarView, 1006).OnClick();
        Tap("Profile_Frame");
        Slot(editor.frameView, Facade.SEASONPASS_FRAME_ID).OnClick(); // only for owners of the pass
        Assert.Equal((1006, 2001), (editor.avatarView.ChosenId, editor.frameView.ChosenId));
        Slot(editor.frameView, 2007).OnClick();
        Answer(editor, question => question.buttonN);
        Assert.Equal((1001, 2001), (Data.Info.AvatarId, Data.Info.FrameId));

        editor = Open<PopupProfileEdit>(ePopupType.PROFILE_EDIT);
        Assert.False(editor.frameView.HasChanged || editor.avatarView.HasChanged);
        Slot(editor.frameView, 2007).OnClick();
        Answer(editor, question => question.buttonY);
        Assert.Equal((1001, 2007), (Data.Info.AvatarId, Data.Info.FrameId));
        Settle();
        Assert.Equal(2007u, Run(Manager.CustomUserProfile.GetAsync(new())).Profile.FrameIndex);
    }

    static ProfileSlot Slot(ProfileGridView page, int id)
    {
        int place = Facade.Spec.TProfile.All.Where(row => row.type == Facade.Spec.TProfile.Get(id)!.type).ToList().FindIndex(row => row.id == id);
        return page.Object.GetAllBelow<ProfileSlot>()[place];
    }

    /// <summary>Closes the editor, which asks what to do with the changes.</summary>
    void Answer(PopupProfileEdit editor, Func<PopupCommon, Content.Interface.ToyButton> answer)
    {
        Keys.PressBack();
        Until(() => PopupManager.IsOpened(ePopupType.COMMON));
        answer(PopupManager.GetPopup<PopupCommon>()!).Get<Button>()!.Clicked.Dispatch();
        Assert.False(PopupManager.IsOpened(ePopupType.PROFILE_EDIT) || PopupManager.IsOpened(ePopupType.COMMON));
        Until(() => !editor.Object.Active);
    }
}
