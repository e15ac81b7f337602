using Content.Interface;
using Dunnick.Common;
using Dunnick.InGame;
using Engine;

namespace Game.Tests.Lobby;

/// <summary>The lobby's pages, its cart and its bars.</summary>
public sealed class LobbyScreenTests : LobbyTest
{
    static UILobbyHome Home => LobbyUI.Inst.Home;

    [Fact]
    public void Pages_glide_and_only_the_chosen_one_is_drawn()
    {
        Enter(stage: 9);
        FramesUntilQuiet();
        var pager = LobbyUI.Inst.Object.Find("Pager")!;
        Assert.Equal("False, drawn Home", State());

        LobbyUI.Inst.Bottom.Select(UILobbyBottom.eViewType.TAB_5);
        Frames(2);
        Assert.Equal("True, drawn Home Ranking", State());
        Frames(60);
        Assert.Equal("False, drawn Ranking", State());
        Assert.False(Home.preview.cam.Enabled);

        string State() => $"{pager.Find("Block")!.IsActive}, drawn "
            + string.Join(' ', pager.Find("Pages")!.Where(page => page.Get<Canvas>()!.IsVisible).Select(page => page.Name));
    }

    [Fact]
    public void The_last_tab_is_still_chosen_after_a_stage()
    {
        Enter(stage: 9);
        FramesUntilQuiet();
        LobbyUI.Inst.Bottom.Select(UILobbyBottom.eViewType.TAB_4);
        Return();
        Assert.Equal(UILobbyBottom.eViewType.TAB_4, LobbyUI.Inst.Bottom.tabView.ViewType);
    }

    [Fact]
    public void The_cart_takes_the_toys_of_the_last_stage_and_brings_the_next()
    {
        Enter(stage: 9);
        FramesUntilQuiet();
        Win(8);
        Assert.Equal("Level 8", Home.cart.levelText.Text);
        Home.cart.OnCartTouched();
        FramesUntil(() => Home.cart.levelText.Text == "Level 9", 5);
        FramesUntilQuiet();
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_cart_can_be_touched_also_when_the_next_stage_began_before_it_drove_off()
    {
        Enter(stage: 5);
        FramesUntilQuiet();
        Win(4);
        Home.GoToStage();
        FramesUntilQuiet();
        Assert.False(Home.cart.IsClearAnimationRunning);
    }

    [Fact]
    public void After_the_very_last_stage_comes_the_last_stage()
    {
        int last = PDManager.Data.Stage.MaxStage;
        Enter(last);
        FramesUntilQuiet();
        Win(last);
        Assert.Equal($"Level {last}", Home.cart.levelText.Text);
        FramesUntil(() => PopupManager.IsOpened(ePopupType.PACK_UNLOCK), 10);
        PopupManager.Hide(ePopupType.PACK_UNLOCK);
        FramesUntilQuiet();
        Win(last); // again, and nothing is new about it
        FramesUntilQuiet();
        Assert.Equal($"Level {last}", Home.cart.levelText.Text);
    }

    void Win(int stage)
    {
        PDManager.Data.Stage.TrySetClearedStage(stage);
        Facade.IsPrevClearGame = true;
        Return();
    }

    [Fact]
    public void A_first_stage_that_cannot_be_entered_leaves_the_player_in_the_lobby()
    {
        Enter(stage: 0);
        Assert.Equal("Lobby", Env.Current!.Object.Scene!.Name);
        Assert.False(Facade.IsGameStart);
        FramesUntilQuiet();
        TakeOut("There is no stage 0.");
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void The_first_stages_begin_by_themselves(int stage)
    {
        Facade.stage = stage;
        Scenes.Load("DN_Scenes/Lobby.scene");
        FramesUntil(() => InGameManager.IsInstantiated && InGameManager.Inst.CurrentFlowState != null, 20);
        Assert.True(Facade.IsLobbySequenceDone);
        Assert.False(LobbyUI.IsInstantiated);
    }

    [Theory]
    [InlineData(5, "")]
    [InlineData(12, "LOBBY_START")]
    public void The_way_into_a_stage_needs_a_heart(int stage, string asked)
    {
        Enter(stage);
        FramesUntilQuiet();
        Own(eItem.HEART, 0);
        Home.GoToStage();
        Assert.Equal([ePopupType.LOBBY_HEART_BUY], PopupManager.Opened);
        PopupManager.Hide(ePopupType.LOBBY_HEART_BUY);
        Own(eItem.HEART, 1);
        Home.GoToStage();
        Assert.Equal(asked, string.Join(' ', PopupManager.Opened));
        Assert.Equal(asked == "", Facade.IsGameStart);
    }

    [Fact]
    public void A_picture_that_comes_late_is_not_taken_for_the_next_player()
    {
        var late = new TaskCompletionSource<Sprite?>();
        ProfileView.NetworkPicture = _ => late.Task;
        new Widget(At.Fill()) { new Canvas(), ProfileView.Build(out var view, At.Centre(100, 100)) }.Place();
        view.SetFacebookProfile("somebody", 2001).RunAlone();
        Assert.Equal(ArtCatalogue.Find("Avatar_1000"), view.imgAvatar.Art);
        view.SetData(1003, 2002);
        late.SetResult(Texture.White);
        Frames(2);
        Assert.Equal(ArtCatalogue.Find("Avatar_1003"), view.imgAvatar.Art);
    }

    [Fact]
    public void A_face_fades_to_a_colour_and_keeps_the_one_that_it_was_given_last()
    {
        new Widget(At.Fill()) { new Canvas(), ProfileView.Build(out var view, At.Centre(100, 100)) }.Place();
        view.SetColor(Colour.Black, isTween: true);
        Frames(40);
        Assert.Equal((Colour.Black, Colour.Black), (view.imgAvatar.Colour, view.imgFrame.Colour));
        view.SetColor(Colour.White, isTween: true);
        Frames(10);
        view.SetColor(Colour.Black);
        Frames(40);
        Assert.Equal((Colour.Black, Colour.Black), (view.imgAvatar.Colour, view.imgFrame.Colour));
    }
}
