using Engine;
using Game.Tests.Lobby;

namespace Game.Tests.Account;

/// <summary>What the player sets holds at once, and the next time, too.</summary>
public class SettingTests : LobbyTest
{
    static string[] Texts() => [.. Scenes.Active.Roots.SelectMany(root => root.GetAllBelow<Label>(includeInactive: true)).Select(label => label.Text)];

    [Fact]
    public void Switches_act_at_once_and_are_kept()
    {
        Enter(30);
        FramesUntilQuiet();
        PopupManager.Show(ePopupType.SETTING).RunAlone();
        Frames(30);
        Tap("PopupLobbySetting.OnClickBGM");
        Tap("PopupLobbySetting.OnClickSFX");
        Tap("PopupLobbySetting.OnClickHint");
        Assert.Equal((0, 0, false), (Audio.VolumeOf("BGM"), Audio.VolumeOf("SFX"), Facade.IsHint));
        Facade.InitSettings(); // as the next start does
        Assert.Equal((false, false, true, true, false), (Facade.IsBGM, Facade.IsSFX, Facade.IsVibrate, Facade.IsAlarm, Facade.IsHint));
        Tap("PopupLobbySetting.OnClickBGM");
        Assert.Equal(1, Audio.VolumeOf("BGM"));
    }

    [Fact]
    public void A_new_language_reaches_everything_that_is_on_the_screen()
    {
        Enter(30);
        FramesUntilQuiet();
        var english = Texts();
        PopupManager.Show(ePopupType.SETTING).RunAlone();
        Frames(30);
        var popup = PopupManager.GetPopup<PopupLobbySetting>()!;
        foreach (var (language, word) in new[] { ("한국어", "설정"), ("繁體中文", "設定"), ("日本語", "設定"), ("Deutsch", "Einstellungen") })
        {
            Tap("LanguageChoice.Next");
            Assert.Contains(word, popup.Object.GetAllBelow<Label>().Select(label => label.Text));
            Assert.Equal(language, "Setting_LanguageName".Localize());
        }
        PopupManager.Hide(ePopupType.SETTING);
        Frames(30);
        var changed = Texts();
        Enter(30);
        FramesUntilQuiet();
        Assert.NotEqual(english, changed);
        Assert.Equal(Texts(), changed);
    }
}
