using System.Text.Json.Nodes;
using Dunnick.Common;
using Engine;
using Zanth.Module;
using Zanth.Pattern;
using Zanth.Utils;

namespace Dunnick.HoleBattle;

/// <summary>Owns the running battle: builds it, starts it, and takes it down again.</summary>
[NoneSingletonPrefab]
sealed class InGameManager : SingletonBehaviour<InGameManager>
{
    public required Env Env { get; init; }

    static InGameManager() => StaticState.OnReset(() => Battle = null);

    /// <summary>The battle that runs, or is about to.</summary>
    public static BattleControllerBase? Battle { get; private set; }

    public override bool IsDontDestroy => false;

    protected override void OnStart()
    {
        UniversalSceneHandler.Restarting.Add(Clear, Life);
        Dump.Member("hole", Describe);
        ItemLook.Here = BoosterBar.LookOf;
        Life.Register(() => ItemLook.Here = null);
        EnterBattleMode().RunAlone();
        LogManager.loading_progress(15);
    }

    static JsonNode? Describe() => Battle is { } battle ? new JsonObject
    {
        ["flow"] = $"{battle.Flow}", ["left"] = (int)battle.Timer.LeftTime, ["level"] = battle.Hole.Level, ["radius"] = battle.Hole.Radius,
        ["swallowed"] = battle.Map.Props.Count(prop => prop.IsEaten), ["of"] = battle.Map.Props.Count,
        ["missions"] = new JsonObject(battle.Missions.Values.Select(mission => KeyValuePair.Create(mission.PropId, (JsonNode?)mission.Left))),
    } : null;

    /// <summary>Builds the battle of the stage that the player is at.</summary>
    public async Task EnterBattleMode()
    {
        try
        {
            TimeSystem.Inst.SetTimeScaleDefaultAll();
            DynamicBalanceManager.Inst.UpdateBalance();
            Clear();
            Env.Activate();
            IBattle.Running = Battle = HoleScene.BuildBattle(HoleLevels.Get(Facade.stage).battleMode, Object);
            await Battle.Init();
            Dunnick.InGame.InGameManager.CountPlay();
            PlayMusic();
            Facade.CurrentScreenFadeInOut?.FadeIn(Colour.Black);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Exception(error, "The battle can't begin");
            Leave();
        }
    }

    public static void PlayMusic()
    {
        if (Battle is BonusGoldBattleController) SoundManager.PlayBGM("bgm_ingame_bonus");
        else SoundManager.PlayInGameBGM();
    }

    /// <summary>Plays the level again from its beginning.</summary>
    public void ReloadBattle()
    {
        Battle?.Escape();
        UniversalSceneHandler.Cover(Facade.ScreenFadeInOutLoading!, () => EnterBattleMode().RunAlone());
    }

    /// <summary>Back to the lobby, where the player's own next stage waits. The town stays until nobody sees it any more.</summary>
    public void Leave()
    {
        Battle?.Escape();
        UniversalSceneHandler.Cover(Facade.ScreenFadeInOutLoading!, () =>
        {
            Clear();
            Facade.stage = PDManager.Data.Stage.NextStage;
            Facade.CurrentBoostList.Clear(); // what this battle has not used must not turn up in the next stage
            Facade.IsAdBoost = false;
            Dunnick.InGame.InGameManager.GoHome();
        });
    }

    public void Clear()
    {
        if (Battle is not { } battle) return;
        IBattle.Running = Battle = null;
        InGameUI.Inst.Clear();
        battle.Object.DestroyNow();
        TimeSystem.Inst.SetTimeScaleDefaultAll();
    }

    protected override void OnFireDestroy() => Clear();
}
