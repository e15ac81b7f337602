using System.Numerics;
using System.Text.Json.Nodes;
using Dunnick.Common;
using Dunnick.InGame.Prop;
using Dunnick.InGame.Touch;
using Dunnick.InGame.UI;
using Engine;

namespace Dunnick.InGame;

/// <summary>Lets scripts see the running stage and tap the toys that lie in it, by kind and number: <c>P1_Apple_Red_M#0</c>.
/// Boosters are tapped by their item's number, and <c>next</c> is whatever leads on.</summary>
static class StageDump
{
    [StartHook(StartMoment.BeforeFirstScene)]
    static void Join()
    {
        Dump.Member("stage", Tell);
        Dump.Member("tutorial", () => Lesson);
        Targets.Add(Find);
    }

    static InGameContext? Running => InGameManager.IsInstantiated && InGameManager.Inst.Context is { EnterInfo: not null } context ? context : null;

    /// <summary>What is being taught, in the stage or around it.</summary>
    static string? Lesson =>
        Running?.Tutorial is { IsTutorialRunning: true } tutorial ? tutorial.Current.ToString()
        : TutorialManager.IsInstantiated ? TutorialManager.Inst.CurPlayingTutorial?.tutorialType.ToString() : null;

    static JsonNode? Tell()
    {
        if (Running is not { } stage) return null;
        var field = new JsonObject();
        foreach (var kind in stage.AllProps!.Where(prop => prop.IsInField && !prop.IsDestroyed).GroupBy(prop => prop.PropType))
            field[kind.Key.ToString()] = kind.Count();
        return new JsonObject
        {
            ["number"] = stage.CurrentLevel,
            ["state"] = InGameManager.Inst.CurrentFlowState?.GetType().Name ?? "",
            ["clock"] = MathF.Round(stage.LimitTime, 1),
            ["paused"] = stage.IsGamePaused,
            ["rack"] = new JsonArray([.. stage.SlotController.PropsInSlot.Select(prop => new JsonObject
            {
                ["type"] = prop.PropType.ToString(), ["state"] = prop.CurrentState.ToString(), ["slot"] = prop.targetSlotIndex,
            })]),
            ["goals"] = new JsonArray([.. stage.Missions!.Select(mission => new JsonObject
            {
                ["type"] = mission.PropType.ToString(), ["need"] = mission.MissionCount, ["have"] = mission.CurrentCount,
            })]),
            ["field"] = field,
            // Two runs that fell alike agree in it to the last digit.
            ["pile"] = stage.AllProps!.Sum(prop => prop.Transform.Position.Length()),
        };
    }

    public static Target? Find(string name)
    {
        if (Running is not { } stage) return null;
        if (name == "next") return CarefulPlayer.Next(stage);
        if (int.TryParse(name, out int item) && Array.Find(stage.InGameUI.boosterNodes, node => (int)node.itemType == item) is { } booster)
            return SpotOn(booster);
        if (name.Split('#') is not [var kind, var number]
            || !Enum.TryParse(kind, out PropType type) || !int.TryParse(number, out int at)) return null;
        SelectableProp[] lying = [.. stage.AllProps!.Where(prop => prop.IsInField && !prop.IsDestroyed),
            .. stage.AllSpecialProps!.OfType<SelectableProp>().Where(prop => prop.IsTouchable)];
        lying = Array.FindAll(lying, prop => prop.PropType == type);
        return at < lying.Length && Env.Current is { } env ? SpotOn(lying[at], env.MainCamera) : null;
    }

    public static Target SpotOn(BoosterNode booster)
    {
        var middle = ((UIRect)booster.Transform).WorldCentre;
        var pixel = new Vector2(middle.X, middle.Y);
        return new(pixel, TouchManager.Inst.ListenerAt(pixel) == booster);
    }

    /// <summary>A pixel where the toy lies on top: its middle, or else some point around it.</summary>
    public static Target SpotOn(SelectableProp prop, Camera camera)
    {
        const int spots = 25;
        const float golden = 2.4f, reach = .8f;
        var middle = camera.ToScreen(prop.Transform.Position);
        var pixel = new Vector2(middle.X, middle.Y);
        float pixels = reach * Screen.Height / StageLayout.CameraHeight;
        for (int i = 0; i < spots; i++)
        {
            var (sin, cos) = MathF.SinCos(i * golden);
            var spot = pixel + new Vector2(cos, sin) * (pixels * MathF.Sqrt(i / (float)spots));
            if (TouchManager.Inst.ListenerAt(spot) == prop) return new(spot, true);
        }
        return new(pixel, false);
    }
}
