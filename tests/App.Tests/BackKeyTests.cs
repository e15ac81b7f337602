using Engine;

namespace App.Tests;

/// <summary>Windows from outside of the game lie over its popups; the back key is for one of them only.</summary>
public sealed class BackKeyTests : EngineTest
{
    static BackKeyTests()
    {
        Assets.Discover(typeof(Content.Interface.Kit).Assembly);
        Assets.Discover(typeof(GameStart).Assembly);
        StartHooks.Run(StartMoment.BeforeEverything);
    }

    [Fact]
    public async Task The_back_key_leaves_a_sign_in_or_a_review_and_nothing_behind_it()
    {
        Assert.True(GameStart.Prepare(LanguageManager.eLanguage.en));
        PopupManager.Show(ePopupType.SETTING).RunAlone();
        Frames(60);
        var answer = PlainWindow.Ask("Do you like the game?", "", "Rate", "Not now");
        Frame();
        PressBack();
        Assert.True(answer.IsCompleted);
        Assert.Equal("Not now", await answer);
        Assert.True(PopupManager.IsOpened(ePopupType.SETTING));
        PressBack();
        Assert.False(PopupManager.IsOpened(ePopupType.SETTING));
    }

    void PressBack()
    {
        Keys.PressBack();
        Frames(2);
    }
}
