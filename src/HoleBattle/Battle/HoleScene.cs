using Content.Scenery;
using Dunnick.Common;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>The scene of the hole battle.</summary>
static class HoleScene
{
    public const string Name = "DN_Scenes/HoleBattle";

    [StartHook(StartMoment.BeforeEverything)]
    static void NameLayers()
    {
        Layers.Collide("Prop", "Prop", "Ground", "Wall");
        Layers.Collide("SlippingProp", "Ground", "Wall");
    }

    [SceneTemplate(Name)]
    static IEnumerable<SceneObject> Build()
    {
        var camera = new Camera { FieldOfView = 37, Near = 4, Far = 190, Background = Colour.Rgb(0x9AA4F4), Lighting = GoldenHour };
        var eye = new SceneObject("Camera") { camera, new BattleCamera() };
        eye.Transform.LocalAngles = new(63.43f, 0, 0);
        var env = new Env { MainCamera = camera };
        return
        [
            new SceneObject("Env") { env, eye },
            InGameUI.Build(),
            new SceneObject("BattleSpecialAbilityManager") { new BattleSpecialAbilityManager() },
            new SceneObject("InGameManager") { new InGameManager { Env = env }, new InGameSceneHandler() },
        ];
    }

    /// <summary>Everything that lasts as long as one battle: the town, the hole and who watches over them.</summary>
    public static BattleControllerBase BuildBattle(eBattleMode mode, SceneObject parent)
    {
        var map = new MapModel();
        var hole = HoleScenery.Build();
        BattleControllerBase battle = mode == eBattleMode.BONUS_GOLD
            ? new BonusGoldBattleController { Hole = hole.Get<Hole>()!, Map = map } : new StageBattleController { Hole = hole.Get<Hole>()!, Map = map };
        new SceneObject("Battle") { battle, new HoleLessons(), hole, new SceneObject("Map") { map } }.Place(parent);
        return battle;
    }

    /// <summary>Warm and low, with long soft shadows.</summary>
    public static readonly Lighting GoldenHour = StageSet.Daylight with
    {
        SunWay = new(-.62f, 1, -.16f),
        SunColour = new(1.04f, .86f, .66f),
        SkyColour = new(.56f, .56f, .70f),
        GroundColour = new(.50f, .40f, .44f),
        ShadowSoftness = .05f,
    };
}
