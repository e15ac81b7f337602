using System.Numerics;
using Content.Scenery;
using Dunnick.Common;
using Dunnick.InGame.Slot;
using Dunnick.InGame.Touch;
using Dunnick.InGame.Tutorial;
using Dunnick.InGame.UI;
using Engine;
using static Dunnick.InGame.StageLayout;

namespace Dunnick.InGame;

/// <summary>The scene of the match stage.</summary>
static class GameScene
{
    [StartHook(StartMoment.BeforeEverything)]
    static void NameLayers()
    {
        Layers.Collide("Prop", "Prop", "TutorialObject", "Ground", "Wall");
        Layers.Collide("TutorialObject", "TutorialObject", "Ground", "Wall");
        Layers.Collide("Touch", "Prop", "TutorialObject");
    }

    [SceneTemplate("DN_Scenes/Game")]
    static IEnumerable<SceneObject> Build()
    {
        var camera = new Camera
        {
            FieldOfView = CameraHeight, Near = CameraDistance - 22, Far = CameraDistance + 28, Background = Colour.Rgb(0x9AA4F4),
            Lighting = StageSet.Daylight with { ShadowCentre = new(0, 0, -1.5f) },
        };
        var eye = new SceneObject("Camera") { camera };
        eye.Transform.LocalRotation = Angles.ToRotation(90 - CameraLean, 0, 0);
        eye.Transform.LocalPosition = Eye;

        var rack = RackScenery.Build();
        SceneObject stage = new("Stage"), tickets = new("FakeTicketNode");
        var hud = StageHud.Build();
        var tutorial = new InGameTutorial();
        var context = new InGameContext
        {
            StageRoot = stage.Transform, SlotController = rack.Get<InGameSlotController>()!, CreateArea = Air, InGameUI = hud,
            FakeTicketNode = tickets.Transform, Tutorial = tutorial,
        };
        var env = new Env { MainCamera = camera };
        return
        [
            new SceneObject("TouchManager") { new TouchManager() },
            new SceneObject("Env") { env, eye, TrayScenery.Build(), RackScenery.Board(), Field(), rack, stage, tickets },
            hud.Object,
            new SceneObject("InGameTutorial") { tutorial },
            new SceneObject("InGameManager") { context, new InGameManager { env = env, context = context }, new InGameSceneHandler() },
        ];
    }

    /// <summary>What the props fall on and bounce off; nobody sees it.</summary>
    static SceneObject Field()
    {
        var field = new SceneObject("Field") { Solid("Ground", new(0, -1, 0), new(60, 2, 60)).With(new Ground()) };
        float middle = WallHeight / 2 - 1;
        foreach (int side in (int[])[-1, 1])
            field.Add(Solid("Wall", new(side * (HalfWidth + WallThickness / 2), middle, 0), new(WallThickness, WallHeight, 4 * HalfDepth)));
        field.Add(Leaning(-HalfDepth, SightLean(-HalfDepth), WallHeight, -ThinWall));
        field.Add(Leaning(HalfDepth, FarLean, FarLeanHeight, WallThickness));
        float upright = HalfDepth - FarLeanHeight * MathF.Tan(float.DegreesToRadians(FarLean));
        field.Add(Solid("Wall", new(0, FarLeanHeight + WallHeight / 2, upright + WallThickness / 2), new(4 * HalfWidth, WallHeight, WallThickness)));
        field.Add(Solid("Wall", new(0, WallHeight, 0), new(4 * HalfWidth, WallThickness, 4 * HalfDepth)));
        return field;
    }

    /// <summary>A wall that rises from the ground at <paramref name="z"/> and leans towards the player.</summary>
    /// <param name="height">Up to where it goes.</param>
    /// <param name="thickness">How far it reaches behind that line; below zero when it lies before it.</param>
    static SceneObject Leaning(float z, float degrees, float height, float thickness)
    {
        float length = 2 * height / MathF.Cos(float.DegreesToRadians(degrees));
        var wall = Solid("Wall", default, new(4 * HalfWidth, length, MathF.Abs(thickness)));
        wall.Transform.LocalRotation = Angles.ToRotation(-degrees, 0, 0);
        wall.Transform.LocalPosition = new Vector3(0, 0, z) + wall.Transform.Forward * thickness / 2;
        return wall;
    }

    static SceneObject Solid(string layer, Vector3 middle, Vector3 size)
    {
        var solid = new SceneObject(layer) { new BoxCollider(size) };
        solid.Transform.LocalPosition = middle;
        solid.Layer = Layers.Number(layer);
        return solid;
    }
}
