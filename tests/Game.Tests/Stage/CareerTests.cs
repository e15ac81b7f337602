using Dunnick.Common;
using Dunnick.InGame;
using Dunnick.InGame.State;
using Dunnick.InGame.UI;
using Engine;
using Game.Tests.Session;
using Game.Tests.Tutorials;

namespace Game.Tests.Stage;

/// <summary>Somebody plays from stage to stage: uses every booster, loses now and then, goes on for gold and for adverts. The server sees it all alike.</summary>
public class CareerTests : SessionTest
{
    /// <summary>What a stage, the way there and all windows around it may take at most.</summary>
    const int FramesForOneStage = 40_000;

    /// <summary>The ways on from whatever may be open, the most wanted first.</summary>
    static readonly string[] ways =
    [
        "PopupBattleClear_Dunnick.OnClickContinue", "PopupBattleFail.OnClickRetry", "PopupBattleFail.OnClickClose", "PopupPackUnlock.Hide",
        "PopupLevelBoxReward.OnClickClaim", "PopupLevelBoxReward.OnClickClose", "PopupLobbyStart.OnClickStart",
        "PopupAdChoice.Hide", "UILobbyHome.GoToStage",
    ];

    /// <summary>What everybody is taught between the stages.</summary>
    static readonly eTutorialType[] lessons =
    [
        eTutorialType.PROFILE, eTutorialType.ATTENDANCE, eTutorialType.BOOSTER_SIZEUP, eTutorialType.DIFFICCULT, eTutorialType.SEASON_PASS,
        eTutorialType.BOOSTER_TIMEUP, eTutorialType.WINNING_STREAK, eTutorialType.MILESTONE, eTutorialType.COMPETITION, eTutorialType.AD_REMOVE,
    ];

    readonly List<string> taken = [];
    int stage, losses, turn;

    static InGameContext Context => InGameManager.Inst.Context;
    static bool IsPlaying => InGameManager.IsInstantiated && InGameManager.Inst.CurrentFlowState is FlowStateInGamePlay;

    [Fact]
    public void The_first_stages_in_a_row() => PlayUntil(5);

    [Fact(Explicit = true)]
    public void Sixty_stages_in_a_row()
    {
        PlayUntil(60);
        Assert.Empty(PDManager.Data.Tutorial.GetUnCompletedTutorials().Intersect(lessons));
    }

    void PlayUntil(int last)
    {
        Dice.Seed(1);
        GameStart.Play();
        for (int frames = 0; PDManager.Data.Stage.ClearedStage < last; frames++)
        {
            Frame();
            if (frames % 25 != 0) continue;
            if (frames > FramesForOneStage * last) Assert.Fail($"{string.Join(", ", taken.TakeLast(9))} {Dump.Take().ToJsonString()}");
            if (IsPlaying) PlayOn();
            else GoOn();
        }
        AssertAgreement();
        Assert.Equal(0, (int)Dump.Take()["server"]!["mismatches"]!);
        Assert.Empty(Errors);
        Assert.Contains(taken, way => way.EndsWith("OnClickContinueWithAd"));
    }

    void PlayOn()
    {
        if (stage != Context.CurrentLevel) (stage, losses, turn) = (Context.CurrentLevel, 0, 0);
        if (Context.Tutorial.IsTutorialRunning)
        {
            Pupil.Follow(Context);
            return;
        }
        turn++;
        if (turn % 9 == 4) Use(BoosterKind.All[turn / 9 % BoosterKind.All.Length]);
        else if (turn > 12 && losses < stage % 4)
        {
            losses++;
            Context.DecreaseLimitTime(1000);
        }
        else if (CarefulPlayer.Choose(Context) is { } toy) Tap(StageDump.SpotOn(toy, Env.Current!.MainCamera));
    }

    static void Use(BoosterKind booster)
    {
        if (StageDump.Find($"{(int)booster.Item}") is { } spot) Tap(spot);
    }

    /// <summary>Rich enough for one more try: first for gold, then for an advert, then from the beginning.</summary>
    void GoOn()
    {
        foreach (var item in (eItem[])[eItem.GOLD, eItem.HEART, .. BoosterKind.All.Select(booster => booster.Item)])
            if (Manager.MainStage != null && PDManager.Inst.IsInitialized && Amount(item) < (item == eItem.GOLD ? 900 : 1))
                Manager.Cheat.EarnCurrencyAsync(item, item == eItem.GOLD ? 900u : 1, "Test", "Test");
        if (Learner.Follow()) return;
        string[] offers = losses switch { 1 => ["PopupBattleFail.OnClickContinue"], 2 => ["PopupBattleFail.OnClickContinueWithAd"], _ => [] };
        foreach (string way in offers.Concat(ways))
        {
            if (Targets.Find(way) is not { IsReachable: true } target) continue;
            taken.Add($"{stage} {way}");
            Tap(target);
            return;
        }
        Keys.PressBack(); // out of whatever else has opened
    }

    static void Tap(Target target)
    {
        Touches.Press(0, target.Pixel);
        Touches.Release(0, target.Pixel);
    }
}
