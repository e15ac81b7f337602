using Engine;
using Game.Tests.Stage;

namespace Game.Tests.Shell;

/// <summary>The dialogs that the whole game shares.</summary>
public class DialogTests : StageTest
{
    static PopupCommon Ask(Action? yes = null, Action? escape = null)
    {
        var popup = (PopupCommon)PopupManager.Show(ePopupType.COMMON).Result!;
        popup.SetData("Title", "Text", (true, "Yes", yes), (false, "", null), escape);
        return popup;
    }

    [Fact]
    public void The_back_key_runs_the_action_of_the_caller_or_nothing()
    {
        int escaped = 0;
        var popup = Ask(escape: () => escaped++);
        Keys.PressBack();
        Frame();
        Assert.Equal((1, true, false), (escaped, PopupManager.IsOpened(ePopupType.COMMON), popup.buttonN.Active));
        popup.Hide();
        Ask();
        Keys.PressBack();
        Frame();
        Assert.Equal((1, true), (escaped, PopupManager.IsOpened(ePopupType.COMMON)));
    }

    [Fact]
    public void A_countdown_answers_yes_also_while_the_game_is_paused()
    {
        int answers = 0;
        Time.Scale = 0;
        var popup = Ask(yes: () => answers++);
        popup.SetButtonCallBackTimer(2);
        Frames(115);
        Assert.Equal(0, answers);
        Frames(10);
        Assert.Equal(1, answers);
        popup.SetButtonCallBackTimer(0);
        Assert.Equal(2, answers);
        popup.SetButtonCallBackTimer(1);
        popup.Hide();
        Frames(90);
        Assert.Equal(2, answers);
    }

    [Fact]
    public void A_toast_goes_three_seconds_after_its_last_line()
    {
        PopupManager.ShowToast("one").RunAlone();
        var toast = PopupManager.GetPopup<PopupToast>()!;
        Frames(120);
        PopupManager.ShowToast("two").RunAlone();
        Frames(120);
        Assert.Equal("two", toast.txtNormal.Text);
        Assert.True(PopupManager.IsOpened(ePopupType.TOAST));
        Frames(65);
        Assert.False(toast.Object.Active || PopupManager.IsOpened(ePopupType.TOAST));
    }

    [Fact]
    public void Network_errors_name_their_code_and_wait_for_the_player()
    {
        var reading = PopupManager.ShowNetworkErrorPopup("No answer.", 51);
        var popup = PopupManager.GetPopup<PopupCommon>()!;
        Assert.Equal("No answer.\n Code : 51", popup.txtDesc.Text);
        Frames(3);
        Assert.False(reading.IsCompleted);
        popup.buttonY.Get<Button>()!.Clicked.Dispatch();
        Frame();
        Assert.True(reading.IsCompletedSuccessfully);
    }
}
