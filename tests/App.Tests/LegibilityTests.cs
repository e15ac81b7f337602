using System.Reflection;
using Dunnick.Common;
using Dunnick.HoleBattle;
using Dunnick.InGame;
using Engine;
using Xunit.Sdk;
using Zanth.Module;

namespace App.Tests;

/// <summary>Every screen can be read in every language, in the lowest and in the highest form that the game area takes.</summary>
public sealed class LegibilityTests : EngineTest
{
    static readonly LanguageManager.eLanguage[] languages = [.. Enum.GetValues<LanguageManager.eLanguage>().Where(language => language != 0)];
    static readonly (int Width, int Height)[] forms = [(1080, 1920), (1080, 2640)];

    static LegibilityTests()
    {
        Assets.Discover(typeof(Content.Interface.Kit).Assembly);
        foreach (var part in (Assembly[])[typeof(GameStart).Assembly, typeof(HoleBattleStart).Assembly])
        {
            Assets.Discover(part);
            Showcases.Discover(part);
        }
        StartHooks.Run(StartMoment.BeforeEverything);
    }

    public LegibilityTests()
    {
        Clock.SetUtc(DateTimeOffset.Parse("2026-03-11T15:00:00Z").ToUnixTimeMilliseconds()); // a day with all events
        Dice.Seed(1);
        TimeSystem.Inst.SetTimeScaleDefaultAll(); // an earlier test may have ended in the middle of a pause
        Assert.True(GameStart.Prepare(LanguageManager.eLanguage.en));
    }

    /// <summary>All but some tools, and the sample popups: they take the place of real ones.</summary>
    public static IEnumerable<TheoryDataRow<string>> Screens =>
        Showcases.Names.Except(["prop-captures", "prop-icon", "popups"]).Select(name => new TheoryDataRow<string>(name));

    public static IEnumerable<TheoryDataRow<string>> Views => StageViews.Names.Select(name => new TheoryDataRow<string>(name));

    [Theory, MemberData(nameof(Screens))]
    public void Screens_are_legible(string name)
    {
        Assert.True(Showcases.Open(name));
        Frames(90);
        ReadAll();
    }

    [Theory, MemberData(nameof(Views))]
    public void What_lies_over_a_stage_is_legible(string name)
    {
        Assert.True(Showcases.Open("stage-views"));
        Frames(240);
        Script.Set("view", name);
        Frames(150); // a win takes so long until its last word stands
        ReadAll();
    }

    [Fact]
    public void Boosters_and_lessons_cover_nothing_whatever_form_the_window_gets()
    {
        Screen.SetWindow(1080, 2400);
        Assert.True(Showcases.Open("stage-views"));
        Frames(240);
        Script.Set("view", "learn-clock");
        Frames(30);
        var stage = InGameManager.Inst.Context;
        foreach (int height in (int[])[2400, 1920, 2400])
        {
            Screen.SetWindow(1080, height);
            Frames(2);
            float rack = Env.Current!.MainCamera.ToScreen(stage.SlotController.GetSlot(0)!.TargetTransform.Position).Y;
            Assert.InRange(rack - PlaceOf(stage.InGameUI.boosterNodes[0].Object).Max.Y, 100, 300);
            Assert.InRange(PlaceOf(Scenes.FindObject("Look/Opening")!).Min.Y - PlaceOf(Scenes.FindObject("Look/Bubble")!).Max.Y, 50, 90);
        }

        static Rect PlaceOf(SceneObject part) => ((UIRect)part.Transform).WorldRect;
    }

    /// <summary>Popups that no showcase opens by itself.</summary>
    [Theory]
    [InlineData(ePopupType.SEASON_PASS_CHEST_REWARD)]
    [InlineData(ePopupType.SEASON_PASS_CLOSE_REWARD)]
    public void Popups_are_legible(ePopupType popup)
    {
        PopupManager.Show(popup).RunAlone();
        Frames(90);
        ReadAll();
    }

    [Fact]
    public void The_end_of_each_pack_is_legible()
    {
        Assert.True(Showcases.Open("pack-unlock"));
        Frames(90);
        foreach (var pack in Facade.Spec.TStageTheme.All)
        {
            PopupManager.GetPopup<PopupPackUnlock>()!.SetData(pack);
            ReadAll();
        }
    }

    [Fact]
    public void The_result_of_a_hole_battle_is_legible()
    {
        Assert.True(Showcases.Open("hole-clear-pack"));
        for (int i = 0; i < 3600 && !PopupManager.IsOpened(ePopupType.BATTLE_CLEAR); i++) Frame();
        Assert.True(PopupManager.IsOpened(ePopupType.BATTLE_CLEAR));
        Frames(90);
        ReadAll();
    }

    [Fact]
    public void All_that_is_introduced_is_legible()
    {
        Assert.True(Showcases.Open("hole-introductions"));
        Frames(90);
        int pages = 0;
        for (; PopupManager.IsOpened(ePopupType.CONTENT_INTRODUCE); pages++)
        {
            ReadAll();
            Tap("UIConditionalButton.OnClick");
            Frames(90);
        }
        Assert.Equal(12, pages);
    }

    [Fact]
    public void Windows_from_outside_speak_the_players_language()
    {
        LanguageManager.Inst.ChangeLanguage(LanguageManager.eLanguage.de);
        PlainWindow.Ask(StandIn.Translate("Sign in with {0}"), "This is a test account. It stays yours on this computer.", "Sign in", "Cancel");
        PlainWindow.Ask("Do you like the game?", "Your rating is not sent anywhere.", "Rate", "Not now");
        Assert.Equal([
            "Mit {0} anmelden", "Das ist ein Testkonto. Auf diesem Computer bleibt es deins.", "Anmelden", "Abbrechen",
            "Gefällt dir das Spiel?", "Deine Bewertung wird nirgendwohin gesendet.", "Bewerten", "Nicht jetzt",
        ], Engine.Scenes.FindAll<Label>().Where(label => label.Object.GetAbove<PlainWindow>() != null).Select(label => label.Text));
    }

    /// <summary>What may go wrong is said in a toast.</summary>
    [Fact]
    public void Bad_news_fit_their_line()
    {
        PopupManager.ShowToast("").RunAlone();
        Frames(30);
        var toast = PopupManager.GetPopup<PopupToast>()!;
        var news = LocalizeDocument.Parse(SpecDataResourceLoader.GetSpecLanguage()!).Where(text => text.key.StartsWith("Velmo_") || text.key.Contains("Toast"));
        AssertNone(
            from text in news
            from language in languages
            where (toast.txtNormal.Text = text.In(language)) != ""
            from fault in Proofreader.Read()
            select fault);
    }

    /// <summary>Says everything in all languages and forms.</summary>
    void ReadAll()
    {
        List<string> faults = [];
        foreach (var language in languages)
        {
            LanguageManager.Inst.ChangeLanguage(language);
            foreach (var (width, height) in forms)
            {
                Screen.SetWindow(width, height);
                Frames(2);
                faults.AddRange(Proofreader.Read().Select(fault => $"{language}, {width}x{height}: {fault}"));
            }
        }
        AssertNone(faults);
    }

    static void AssertNone(IEnumerable<string> faults)
    {
        string all = string.Join('\n', faults);
        if (all != "") throw new XunitException(all);
    }
}
