using Engine;
using Game.Tests.Player;
using KR315.gRPC.Velmo;
using Radu.Velmo.V1;
using Server;

namespace Game.Tests.Account;

/// <summary>A guest saves the progress with an account elsewhere, loses the machine and finds everything again.</summary>
public sealed class MachineLostTests : PlayerTest
{
    static PopupCommon Question => PopupManager.GetPopup<PopupCommon>()!;

    void Start()
    {
        PersistentRoot.Make();
        SocialNetwork.Initialize().RunAlone();
        Enter();
    }

    /// <summary>Nothing is left but the person and the server.</summary>
    void LoseMachine()
    {
        Settle();
        Kill();
        AppPaths.Data = Path.Combine(AppPaths.Data, "another machine");
    }

    PopupLobbyLoginResult Link(string button)
    {
        PopupManager.Show(ePopupType.LOGIN).RunAlone();
        Frames(30);
        Tap(button);
        Until(() => PopupManager.IsOpened(ePopupType.LOGIN_RESULT) || PopupManager.IsOpened(ePopupType.COMMON));
        Frames(30);
        return PopupManager.GetPopup<PopupLobbyLoginResult>()!;
    }

    /// <summary>A player whose account is saved elsewhere.</summary>
    uint LoseLinkedMachine()
    {
        Start();
        Link("PopupLobbyLogin.OnClickBtnGoogle").Hide();
        var uid = GrpcManager.Uid;
        LoseMachine();
        return uid;
    }

    [Fact]
    public void Everything_is_found_again_on_another_machine()
    {
        Start();
        Link("PopupLobbyLogin.OnClickBtnFacebook").Hide();
        Link("PopupLobbyLogin.OnClickBtnGoogle").Hide();
        Data.Info.SetNickName("Mila");
        PDManager.SaveImmediately();
        var uid = GrpcManager.Uid;
        LoseMachine();

        Start();
        Assert.NotEqual(uid, GrpcManager.Uid);
        LanguageManager.Inst.ChangeLanguage(LanguageManager.eLanguage.de);
        Facade.BgmPrefs = false;
        var guest = GrpcManager.Uid;
        Link("PopupLobbyLogin.OnClickBtnGoogle");
        Network.IsCutOff = true;
        Question.buttonY.Get<Button>()!.Clicked.Dispatch();
        Frames(30);
        Assert.Equal(guest, GrpcManager.Uid); // nobody gives up an account and gets none
        Network.IsCutOff = false;
        Until(() => !PopupManager.IsOpened(ePopupType.COMMON));
        Link("PopupLobbyLogin.OnClickBtnGoogle");
        Question.buttonY.Get<Button>()!.Clicked.Dispatch();
        Until(() => GrpcManager.Uid == uid && SplashManager.IsInitialized);
        Assert.Equal((LanguageManager.eLanguage.de, false), (LanguageManager.Inst.language, Facade.BgmPrefs));
        Assert.Equal(("Mila", Facade.FACEBOOK_PROFILE_AVATAR_ID), (Data.Info.GetNickName(), Data.Info.AvatarId));
        Assert.True(Manager.IsLinked(AuthPlatform.Facebook));
    }

    [Fact]
    public void Nobody_has_to_sign_in_again_for_a_new_picture()
    {
        Start();
        SocialNetwork.Requests.Answer("Error"); // so the server has no picture at all
        Link("PopupLobbyLogin.OnClickBtnFacebook").Hide();
        SocialNetwork.LogOut(); // another machine knows nothing of that login
        Await(FacebookPictureManager.Inst.GetMyProfileFromServer(canRetry: true)); // as each start does
        LetPass(8 * 24 * 3600);
        ContentResetManager.Inst.ContentReset();
        Frames(300);
        Assert.False(SocialNetwork.IsLoggedIn); // without a window everybody who is asked says yes
    }

    [Fact]
    public void Nobody_who_signs_in_waits_for_the_network()
    {
        Start();
        Link("PopupLobbyLogin.OnClickBtnFacebook").Hide();
        SocialNetwork.LogOut();
        var upload = FacebookPictureManager.Inst.UploadMyProfileToServer();
        Frames(3);
        Network.IsCutOff = true;
        SocialNetwork.LogIn().RunAlone();
        Frames(10);
        Assert.True(upload.IsCompleted);
    }

    [Fact]
    public void Who_closes_the_game_while_it_changes_the_account_comes_back_with_the_new_one()
    {
        var uid = LoseLinkedMachine();

        Start();
        Link("PopupLobbyLogin.OnClickBtnGoogle");
        Question.buttonY.Get<Button>()!.Clicked.Dispatch();
        Kill();
        Start();
        Assert.Equal(uid, GrpcManager.Uid);
    }

    [Fact]
    public void Each_failure_has_its_words_and_a_way_back()
    {
        Start();
        SignIn.Answers.Answer("Cancel", "NoBrowser", "Sign in");
        var result = Link("PopupLobbyLogin.OnClickBtnGoogle");
        Assert.Equal("You did not finish signing in.", result.txtReason.Text);
        Retry("Signing in needs a web browser.");
        Backend.Faults.Add("AuthService/Create", FaultEffect.Status, value: 14);
        Retry("The server cannot be reached. Please check your connection.");
        Retry("");
        Assert.True(result.goSuccess.Active && Manager.IsLinked(AuthPlatform.Google));
        Assert.Equal("Login_Desc_Done".Localize(), PopupManager.GetPopup<PopupLobbyLogin>()!.txtDesc.Text);

        void Retry(string reason)
        {
            Frames(30);
            Tap("PopupLobbyLoginResult.OnClickRetry");
            Until(() => PopupManager.IsOpened(ePopupType.LOGIN_RESULT));
            if (reason != "") Assert.Equal(reason, result.txtReason.Text);
        }
    }

    [Fact]
    public void Who_tries_to_link_a_deleted_account_and_leaves_it_plays_on()
    {
        var deleted = LoseLinkedMachine();
        Unregister(deleted);

        Start();
        var uid = GrpcManager.Uid;
        PopupManager.Show(ePopupType.LOGIN).RunAlone();
        Frames(30);
        Tap("PopupLobbyLogin.OnClickBtnGoogle");
        Until(() => PopupManager.IsOpened(ePopupType.ACCOUNT_RESTORE));
        Until(() => !LoadingManager.IsLoading);
        Frames(30);
        Tap("PopupAccountRestore.OnClickCancel");
        Until(() => !PopupManager.IsOpened(ePopupType.ACCOUNT_RESTORE));
        Assert.False(Application.IsQuitting || PopupManager.IsOpened(ePopupType.LOGIN_RESULT));
        Assert.Equal(uid, GrpcManager.Uid);
    }

    /// <summary>Elsewhere, behind the game's back.</summary>
    void Unregister(uint uid) => Task.Run(() => Backend.Switches.Unregister(uid)).GetAwaiter().GetResult();
}
