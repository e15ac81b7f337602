using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using Dunnick.Common;
using Dunnick.InGame;
using Dunnick.InGame.Prop;
using Dunnick.InGame.State;
using Engine;
using Game.Tests.Player;
using Game.Tests.Stage;
using KR315.gRPC.Velmo;
using Server;
using Server.Tests;
using Zanth.Utils;

namespace Game.Tests.Boot;

/// <summary>
/// Somebody lives with the game: taps whatever it offers, wins and loses, buys, watches adverts, stays away for hours, with and without a network,
/// is thrown out at any moment, and gets other tables meanwhile. The way home is never barred, and both sides own the same.
/// </summary>
public sealed class MonthTests : PlayerTest
{
    const int Cleared = 29; // the last event opens with the next stage
    const double LongestWait = 300;

    /// <summary>Whoever goes there may leave the account, and the story ends.</summary>
    static readonly string[] elsewhere = ["Setting", "Login"];

    static readonly string[] home =
    [
        "PopupCommon.buttonY", "PopupBattleClear_Dunnick.OnClickContinue", "PopupBattleFail.OnClickClose", "PopupPauseExit.Hide", "PopupPause.Hide",
        "PopupPackUnlock.Hide", "PopupZazuzOzud.OnClickRewardStep1",
        "PopupLevelBoxReward.OnClickClaim", "PopupLevelBoxReward.OnClickClose", "PopupAttendance.OnClickClaim",
        "PopupCompetitionLoading.OnClickTouchPanel", "PopupCompetitionReward.OnClickSkip", "PopupCompetitionReward.Hide",
        "PopupSeasonPassChestReward.OnClickNextStep", "PopupSeasonPassCloseReward.Hide",
    ];

    static readonly string[] intoTheLevel = ["PopupLobbyStart.OnClickStart", "UILobbyHome.GoToStage"];

    static readonly FaultEffect[] troubles = [FaultEffect.Status, FaultEffect.Delay, FaultEffect.NoStatus, FaultEffect.DropAnswer];

    /// <summary>What has happened; the end of it stands in the message of a failure.</summary>
    readonly List<string> diary = [];
    Random dice = new(0);
    uint version = TestServer.Design.Version;

    static bool IsPlaying => InGameManager.IsInstantiated && InGameManager.Inst.CurrentFlowState is FlowStateInGamePlay;
    static bool IsHome => !Facade.IsGameStart && Targets.Find("UILobbyHome.GoToStage") is { IsReachable: true };

    [Fact]
    public void A_day_ends_in_agreement() => Live(days: 1, seed: 1);

    /// <summary>The variable MONTH chooses another story.</summary>
    [Fact(Explicit = true)]
    public void A_month_ends_in_agreement() =>
        Live(days: 31, seed: int.Parse(Environment.GetEnvironmentVariable("MONTH") ?? "1", CultureInfo.InvariantCulture));

    [Fact(Explicit = true)]
    public void An_evening_of_levels_leaves_nothing_behind()
    {
        const int warmUp = 10, levels = 40;
        Begin(seed: 1);
        (int Objects, long Bytes) before = default;
        for (int level = 1; level <= levels; level++)
        {
            PlayLevel(wins: level % 4 != 0);
            Rest(hours: 1); // for the heart
            if (level == warmUp) before = Living();
        }
        var after = Living();
        Assert.InRange(after.Objects - before.Objects, int.MinValue, 500);
        // The databases keep some pages more. The models of one level alone take two megabytes.
        Assert.InRange(after.Bytes - before.Bytes, long.MinValue, (levels - warmUp) * 1_000_000);

        static (int Objects, long Bytes) Living() => (Scenes.FindAll<Transform>(includeInactive: true).Count, GC.GetTotalMemory(forceFullCollection: true));
    }

    void Live(int days, int seed)
    {
        Begin(seed);
        try
        {
            for (int hours = 0; hours < days * 24;) hours += Visit();
            Network.IsCutOff = false;
            Compare();
            AssertSeasonsHavePaid();
        }
        catch (Exception error)
        {
            throw new InvalidOperationException(string.Join('\n', diary.TakeLast(40)), error);
        }
    }

    /// <summary>A player for whom everything is open.</summary>
    void Begin(int seed)
    {
        dice = new(seed);
        Dice.Seed(seed);
        Open();
        Wait(() => IsPlaying);
        GrpcManager.Patience = 5; // answers will be lost
        Veteran.ComeFar(Cleared);
        Settle();
        StartAgain();
        GoHome();
    }

    void Open()
    {
        UserConfig.Inst.모든_이벤트_켜기 = true;
        Store.Merchant = new(
            id => (decimal?)Facade.Spec.ServerPriceTemplate.Get(id)?.Price,
            order => new StoreReceipt(order.Id, order.StoreId, order.Time, order.Token).Sign(Backend.ReceiptKey.Span));
        Store.Purchases.Answer(Some("Buy", "Buy", "Cancel", "Decline"));
        Engine.Adverts.Showings.Answer(Some("Watch", "Watch", "Close", "Click", "Fail"));
        GameStart.Play();
        Frame();
    }

    /// <returns>The hours until the next one.</returns>
    int Visit()
    {
        LookAround(taps: dice.Next(10, 40));
        if (IsOneOf(8)) Die();
        GoHome();
        for (int levels = dice.Next(5); levels > 0; levels--) PlayLevel(wins: !IsOneOf(6));
        if (IsOneOf(6)) Note($"cut off: {Network.IsCutOff = !Network.IsCutOff}");
        if (IsOneOf(3)) Backend.Faults.Add("*", Any(troubles), times: dice.Next(1, 4), value: (int)Grpc.Core.StatusCode.Unavailable);
        if (IsOneOf(8)) ChangeTables();
        if (IsOneOf(6)) StartAgain();
        if (IsOneOf(8)) Die();
        if (!Network.IsCutOff && IsOneOf(2)) Compare();
        return IsOneOf(2) ? Rest(hours: dice.Next(1, 40)) : 0;
    }

    bool IsOneOf(int visits) => dice.Next(visits) == 0;

    T Any<T>(params T[] things) => things[dice.Next(things.Length)];

    string[] Some(params string[] answers) => [.. Enumerable.Range(0, 20).Select(_ => Any(answers))];

    void Note(string entry) => diary.Add($"{DateTimeOffset.FromUnixTimeMilliseconds(Clock.UtcMilliseconds):MM-dd HH:mm:ss} {entry}");

    void Compare()
    {
        Backend.Faults.Clear();
        GoHome();
        Frames(600); // the lobby may still be paying what the last level has won
        GoHome();
        Wait(() => !Manager.IsFakeSession);
        AssertAgreement();
        Assert.Equal(0, Manager.MismatchCount);
        Note($"agreed: {Amount(eItem.GOLD)} gold, stage {Facade.stage}");
    }

    /// <summary>Frames go on until something holds. They are fast here, and the server may need some seconds: both clocks have to run out.</summary>
    void Wait(Func<bool> condition, Action? meanwhile = null)
    {
        double end = Time.Real + LongestWait;
        for (var patience = Stopwatch.StartNew(); !condition(); meanwhile?.Invoke())
        {
            if (Time.Real > end && patience.Elapsed > TimeSpan.FromSeconds(30))
                Assert.Fail($"{string.Join(", ", PopupManager.Opened)} {Dump.Take().ToJsonString()}");
            Frame();
        }
    }

    /// <summary>An ended season owes nothing. Only the boxes of the jetpack wait until the player opens them.</summary>
    void AssertSeasonsHavePaid()
    {
        uint now = (uint)(Clock.UtcMilliseconds / 1000);
        foreach (var row in ReadServer("SELECT kind, season, points, claimed FROM season WHERE NOT settled"))
        {
            var (kind, season, points) = ((eGameEventType)row.GetInt32(0), row.GetInt32(1), row.GetInt32(2));
            if (kind == eGameEventType.JETPACK || Seasons.Open(TestServer.Tables, kind, now)?.Number == season) continue;
            var free = Seasons.Ladders(TestServer.Tables, kind, season).FirstOrDefault() ?? [];
            Assert.Empty(free.Where(step => step.RequiredPoint <= points).Select(step => step.Id).Except(row.GetString(3).Split(' ')));
        }
    }

    // ---- what happens to the game ----------------------------------------------------------------------------------------

    void StartAgain()
    {
        Note("restart");
        UniversalSceneHandler.GoToPreSplash();
        Frame();
    }

    void Die()
    {
        Note("killed");
        bool isCutOff = Network.IsCutOff;
        Frames(dice.Next(60));
        Kill();
        Network.IsCutOff = isCutOff;
        Open();
    }

    int Rest(int hours)
    {
        Note($"rest for {hours} h");
        Clock.Advance(hours * 3600);
        Frame();
        return hours;
    }

    /// <summary>Other prices and rewards from now on.</summary>
    void ChangeTables()
    {
        Note($"tables {++version}");
        int more = dice.Next(1, 9);
        string tables = Regex.Replace(
            TestServer.Design.Tables,
            """("(STAGE_CLEAR_GOLD_REWARD|LEVEL_FAIL_COST|SEASONPASS_CHEST_EXCHANGE)",\s*"value"|"ItemId":\s*100001,\s*"ItemCount"):\s*(\d+)""",
            found => $"{found.Groups[1].Value}: {int.Parse(found.Groups[3].Value, CultureInfo.InvariantCulture) + more}");
        Assert.NotEqual(TestServer.Design.Tables, tables);
        Backend.Switches.Serve(TestServer.Design with { Version = version, Tables = tables });
    }

    // ---- what the player does --------------------------------------------------------------------------------------------

    void LookAround(int taps)
    {
        for (; taps > 0 && !Facade.IsGameStart; taps--)
        {
            Frames(dice.Next(2, 60));
            var buttons = Scenes.FindAll<Button>().Where(button => button is { IsRunning: true, Interactable: true } && IsHarmless(button.Object)).ToArray();
            if (buttons.Length == 0) continue;
            var chosen = buttons[dice.Next(buttons.Length)].Object;
            var middle = ((UIRect)chosen.Transform).WorldCentre;
            if (!Line(Pointer.HitAt(new(middle.X, middle.Y))).Contains(chosen)) continue;
            Note($"tap {string.Join('/', Line(chosen).Take(3).Reverse().Select(part => part.Name))}");
            Press(new(middle.X, middle.Y));
        }
    }

    static bool IsHarmless(SceneObject button) => !Line(button).Any(part => elsewhere.Any(part.Name.Contains));

    static IEnumerable<SceneObject> Line(SceneObject? part)
    {
        for (; part != null; part = part.Parent) yield return part;
    }

    void GoHome() => Go(() => IsHome, home);

    /// <summary>Or gives up after some attempts.</summary>
    void PlayLevel(bool wins)
    {
        int stage = Facade.stage;
        Note($"level {stage}, {(wins ? "to be won" : "to be lost")}");
        double tired = Time.Real + LongestWait / 2;
        Go(() => Facade.stage != stage || Time.Real > tired || (!wins && IsPlaying), [.. home, .. intoTheLevel]);
        if (!wins && IsPlaying) InGameManager.Inst.Context.DecreaseLimitTime(1000);
        GoHome();
    }

    /// <summary>Plays what is being played, takes the ways given, and else presses "back".</summary>
    void Go(Func<bool> arrived, string[] ways) => Wait(arrived, () =>
    {
        Frames(25);
        if (IsPlaying && Choose(InGameManager.Inst.Context) is { } toy) Press(StageDump.SpotOn(toy, Env.Current!.MainCamera).Pixel);
        else if (ways.Select(Targets.Find).FirstOrDefault(way => way is { IsReachable: true }) is { } way) Press(way.Pixel);
        else if (!PopupManager.Opened.Any() && Targets.Find("Lobby_Tab_Home") is { IsReachable: true } tab) Press(tab.Pixel);
        else Keys.Press(KeyCode.Back);
    });

    /// <summary>Tickets first.</summary>
    static SelectableProp? Choose(InGameContext stage) =>
        stage.AllSpecialProps!.OfType<InGameChallengeProp>()
            .FirstOrDefault(ticket => ticket.IsTouchable && StageDump.SpotOn(ticket, Env.Current!.MainCamera).IsReachable)
        ?? (SelectableProp?)CarefulPlayer.Choose(stage);

    static void Press(Vector2 pixel)
    {
        Touches.Press(0, pixel);
        Touches.Release(0, pixel);
    }
}
