using System.Numerics;
using System.Text.RegularExpressions;
using Dunnick.Common;
using Dunnick.InGame;
using Dunnick.InGame.State;
using Engine;
using Game.Tests.Player;
using Game.Tests.Stage;
using Server;
using Server.Tests;
using Zanth.Utils;

namespace Game.Tests.Boot;

/// <summary>
/// Somebody lives with the game: taps whatever it offers, wins and loses, buys, watches adverts, stays away for hours, with and without a network,
/// and is thrown out at any moment, while the tables change behind it all. The way home is never barred, and both sides own the same.
/// </summary>
public sealed class MonthTests : PlayerTest, IDisposable
{
    const int Cleared = 29; // the last event opens with the next stage
    const double LongestWayHome = 300;

    /// <summary>Whoever goes there may leave the account, and with it this player's story.</summary>
    static readonly string[] elsewhere = ["Setting", "Login"];

    static readonly string[] home =
    [
        "PopupCommon.buttonY", "PopupBattleClear_Dunnick.OnClickContinue", "PopupBattleFail.OnClickClose", "PopupPauseExit.Hide", "PopupPause.Hide",
        "PopupPackUnlock.Hide",
        "PopupLevelBoxReward.OnClickClaim", "PopupLevelBoxReward.OnClickClose", "PopupAttendance.OnClickClaim",
        "PopupCompetitionLoading.OnClickTouchPanel", "PopupCompetitionReward.OnClickSkip", "PopupCompetitionReward.Hide",
        "PopupSeasonPassChestReward.OnClickNextStep", "PopupSeasonPassCloseReward.Hide",
    ];

    static readonly string[] intoTheLevel = ["PopupLobbyStart.OnClickStart", "UILobbyHome.GoToStage"];

    readonly List<string> diary = [];
    Random dice = new(0);
    DesignDocument design = TestServer.Design;

    static readonly int seeds = int.Parse(Environment.GetEnvironmentVariable("MONTH_SEED") ?? "1");
    static readonly int days = int.Parse(Environment.GetEnvironmentVariable("MONTH_DAYS") ?? "31");

    static bool IsPlaying => InGameManager.IsInstantiated && InGameManager.Inst.CurrentFlowState is FlowStateInGamePlay;
    static bool IsHome => !Facade.IsGameStart && Targets.Find("UILobbyHome.GoToStage") is { IsReachable: true };

    /// <summary>The developers' settings outlive a test.</summary>
    void IDisposable.Dispose()
    {
        UserConfig.Inst.모든_이벤트_켜기 = false;
        Dispose();
    }

    [Fact(Explicit = true)]
    public void A_month_ends_in_agreement() => Live(seeds, days);

    void Live(int seed, int days)
    {
        dice = new(seed);
        Dice.Seed(seed);
        Start();
        Until(() => IsPlaying);
        Veteran.ComeFar(Cleared);
        Settle();
        Restart();
        Until(() => SplashManager.IsInitialized);
        try
        {
            for (int hours = 0; hours < days * 24;) hours += LiveOn();
            Network.IsCutOff = false;
            GoHome();
            Until(() => !Manager.IsFakeSession);
            Check();
        }
        catch (Exception error)
        {
            throw new InvalidOperationException(string.Join('\n', diary.TakeLast(40)), error);
        }
    }

    int LiveOn()
    {
        LookAround(taps: dice.Next(20, 60));
        if (Chance(8)) Die();
        GoHome();
        if (Chance(2)) PlayLevel(wins: !Chance(4));
        if (Chance(6)) Write($"network {(Network.IsCutOff = !Network.IsCutOff ? true : false)}");
        if (Chance(8)) ChangeTables();
        if (Chance(6)) Restart();
        if (Chance(8)) Die();
        if (!Network.IsCutOff && Chance(2))
        {
            GoHome();
            Until(() => !Manager.IsFakeSession);
            Check();
        }
        if (!Chance(2)) return 0;
        int hours = dice.Next(1, 40);
        Write($"rest {hours} h");
        Clock.Advance(hours * 3600);
        return hours;
    }

    void Check()
    {
        for (int quiet = 0; quiet < 60; quiet = Manager.PendingCount == 0 ? quiet + 1 : 0) Frame(0.02);
        AssertAgreement();
        Assert.Equal(0, Manager.MismatchCount);
        Write($"agreed, {Amount(eItem.GOLD)} gold, stage {Facade.stage}, {Dump.Take()["frame"]!.ToJsonString()}");
    }

    bool Chance(int oneIn) => dice.Next(oneIn) == 0;

    void Write(string entry)
    {
        diary.Add($"{DateTimeOffset.FromUnixTimeMilliseconds(Clock.UtcMilliseconds):MM-dd HH:mm:ss} {entry}");
        if (Environment.GetEnvironmentVariable("MONTH_SEED") != null) Console.WriteLine(diary[^1]);
    }

    void Start()
    {
        UserConfig.Inst.모든_이벤트_켜기 = true;
        Engine.Store.Merchant = new(
            id => (decimal?)Facade.Spec.ServerPriceTemplate.Get(id)?.Price,
            order => new StoreReceipt(order.Id, order.StoreId, order.Time, order.Token).Sign(Backend.ReceiptKey.Span));
        Engine.Adverts.Showings.Answer([.. Enumerable.Range(0, 20).Select(_ => Pick("Watch", "Watch", "Close", "Click", "Fail"))]);
        Store.Purchases.Answer([.. Enumerable.Range(0, 20).Select(_ => Pick("Buy", "Buy", "Cancel", "Decline"))]);
        GameStart.Play();
        Frame();
    }

    T Pick<T>(params T[] things) => things[dice.Next(things.Length)];

    new void Restart()
    {
        Write("restart");
        UniversalSceneHandler.GoToPreSplash();
        Frame();
    }

    void Die()
    {
        Write("killed");
        bool isCutOff = Network.IsCutOff;
        Frames(dice.Next(60));
        Kill();
        if (Chance(3)) Clock.Advance(dice.Next(30) * 3600);
        Network.IsCutOff = isCutOff;
        Start();
    }

    /// <summary>Other prices and rewards from now on.</summary>
    void ChangeTables()
    {
        Write("tables");
        string tables = Regex.Replace(
            TestServer.Design.Tables, "(\"(?:STAGE_CLEAR_GOLD_REWARD|LEVEL_FAIL_COST|SEASONPASS_CHEST_EXCHANGE)\"[^}]*?\"value\": ?)\\d+", found => $"{found.Groups[1].Value}{dice.Next(5, 90) * 10}");
        tables = Regex.Replace(tables, "(\"ItemId\": ?100001, ?\"ItemCount\": ?)(\\d+)", found => $"{found.Groups[1].Value}{int.Parse(found.Groups[2].Value) + dice.Next(-5, 20)}");
        Assert.NotEqual(TestServer.Design.Tables, tables);
        Backend.Switches.Serve(design = design with { Version = design.Version + 1, Tables = tables });
    }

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
            Write($"tap {string.Join('/', Line(chosen).Select(part => part.Name).Reverse().TakeLast(4))}");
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
        Write($"level {stage} {wins}");
        double tired = Time.Real + LongestWayHome / 2;
        Go(() => Facade.stage != stage || Time.Real > tired || (!wins && IsPlaying), [.. home, .. intoTheLevel]);
        if (!wins && IsPlaying) InGameManager.Inst.Context.DecreaseLimitTime(1000);
        Write($"level {stage} over");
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
