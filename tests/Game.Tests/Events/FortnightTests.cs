using System.Numerics;
using Dunnick.Common;
using Dunnick.InGame;
using Dunnick.InGame.State;
using Engine;
using Game.Tests.Session;
using Game.Tests.Stage;

namespace Game.Tests.Events;

/// <summary>
/// Somebody taps whatever the lobby and its events offer, for two weeks: with gaps, with and without a network, closing the game now and then.
/// The way home is never barred, and the server pays what the player has seen.
/// </summary>
public sealed class FortnightTests : SessionTest
{
    const int Cleared = 23, Hours = 14 * 24;
    const double LongestWayHome = 300;

    /// <summary>Other rooms of the house; what happens there is not about events.</summary>
    static readonly string[] elsewhere = ["Top", "Profile", "Setting", "Login"];

    static readonly string[] home =
    [
        "PopupCommon.buttonY", "PopupBattleClear_Dunnick.OnClickContinue", "PopupBattleFail.OnClickClose", "PopupPauseExit.Hide", "PopupPause.Hide",
        "PopupPackUnlock.Hide",
        "PopupLevelBoxReward.OnClickClaim", "PopupLevelBoxReward.OnClickClose", "PopupAttendance.OnClickClaim",
        "PopupCompetitionLoading.OnClickTouchPanel", "PopupCompetitionReward.OnClickSkip", "PopupCompetitionReward.Hide",
        "PopupSeasonPassChestReward.OnClickNextStep", "PopupSeasonPassCloseReward.Hide",
    ];

    static readonly string[] intoTheLevel = ["PopupLobbyStart.OnClickStart", "UILobbyHome.GoToStage"];

    Random dice = new(0);

    static bool IsPlaying => InGameManager.IsInstantiated && InGameManager.Inst.CurrentFlowState is FlowStateInGamePlay;
    static bool IsHome => !Facade.IsGameStart && Targets.Find("UILobbyHome.GoToStage") is { IsReachable: true };

    [Theory(Explicit = true)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Two_weeks_of_curiosity_end_in_agreement(int seed)
    {
        dice = new(seed);
        Dice.Seed(seed);
        GameStart.Play();
        Until(() => IsPlaying);
        Veteran.ComeFar(Cleared);
        Frames(3);
        Settle();
        Restart();
        Until(() => SplashManager.IsInitialized);
        Engine.Adverts.Showings.Answer("Watch");
        Store.Purchases.Answer("Cancel");
        for (int hours = 0; hours < Hours;)
        {
            LookAround(taps: dice.Next(20, 60));
            GoHome();
            if (dice.Next(3) == 0) WinLevel();
            if (dice.Next(6) == 0) Network.IsCutOff = !Network.IsCutOff;
            if (dice.Next(3) == 0) hours += Rest(dice.Next(1, 40));
            if (dice.Next(5) == 0) Restart();
        }
        Network.IsCutOff = false;
        GoHome();
        Until(() => !Manager.IsFakeSession);
        Settle();
        Restart();
        Until(() => SplashManager.IsInitialized);
        AssertAgreement();
        Assert.Equal(0, (int)Dump.Take()["server"]!["mismatches"]!);
        Assert.True(Amount(eItem.ATTENDANCE_INFO) > 1 && PDManager.Data.Stage.ClearedStage > Cleared + 4); // it was a life indeed
    }

    new void Restart()
    {
        UniversalSceneHandler.GoToPreSplash();
        Frame();
    }

    int Rest(int hours)
    {
        if (!Network.IsCutOff) Settle();
        Clock.Advance(hours * 3600);
        return hours;
    }

    void LookAround(int taps)
    {
        for (; taps > 0 && !Facade.IsGameStart; taps--)
        {
            Frames(dice.Next(2, 60));
            var buttons = Scenes.FindAll<Button>().Where(button => button is { IsRunning: true, Interactable: true } && IsAboutEvents(button.Object)).ToArray();
            if (buttons.Length == 0) continue;
            var chosen = buttons[dice.Next(buttons.Length)].Object;
            var middle = ((UIRect)chosen.Transform).WorldCentre;
            if (Line(Pointer.HitAt(new(middle.X, middle.Y))).Contains(chosen)) Press(new(middle.X, middle.Y));
        }
    }

    static bool IsAboutEvents(SceneObject button) => !Line(button).Any(part => elsewhere.Any(part.Name.Contains));

    static IEnumerable<SceneObject> Line(SceneObject? part)
    {
        for (; part != null; part = part.Parent) yield return part;
    }

    void GoHome() => Go(() => IsHome, home);

    /// <summary>Or gives up after some attempts.</summary>
    void WinLevel()
    {
        int stage = Facade.stage;
        double tired = Time.Real + LongestWayHome / 2;
        Go(() => Facade.stage != stage || Time.Real > tired, [.. home, .. intoTheLevel]);
        GoHome();
    }

    /// <summary>Plays what is being played, takes the ways given, and else presses "back".</summary>
    void Go(Func<bool> arrived, string[] ways)
    {
        for (double end = Time.Real + LongestWayHome; !arrived();)
        {
            Assert.True(Time.Real < end, $"{string.Join(", ", PopupManager.Opened)} {Dump.Take().ToJsonString()}");
            Frames(25);
            if (IsPlaying && CarefulPlayer.Choose(InGameManager.Inst.Context) is { } toy) Press(StageDump.SpotOn(toy, Env.Current!.MainCamera).Pixel);
            else if (ways.Select(Targets.Find).FirstOrDefault(way => way is { IsReachable: true }) is { } way) Press(way.Pixel);
            else if (!PopupManager.Opened.Any() && Targets.Find("Lobby_Tab_Home") is { IsReachable: true } tab) Press(tab.Pixel);
            else Keys.Press(KeyCode.Back);
        }
    }

    static void Press(Vector2 pixel)
    {
        Touches.Press(0, pixel);
        Touches.Release(0, pixel);
    }
}
