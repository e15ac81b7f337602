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
            new SceneObject("InGameManager") { context, new InGameManager { env = env, context = context } },
        ];
    }

    /// <summary>What the props fall on and bounce off; nobody sees it.</summary>
    static SceneObject Field()
    {
        var field = new SceneObject("Field") { Solid("Ground", new(0, -1, 0), new(60, 2, 60)).With(new Ground()) };
        float middle = WallHeight / 2 - 1;
        foreach (int side in (int[])[-1, 1])
            field.Add(Solid("Wall", new(side * (HalfWidth + WallThickness / 2), middle, 0), new(WallThickness, WallHeight, 4 * HalfDepth)));
        field.Add(Solid("Wall", new(0, middle, HalfDepth + WallThickness / 2), new(4 * HalfWidth, WallHeight, WallThickness)));
        var near = Solid("Wall", default, new(4 * HalfWidth, 2 * WallHeight, ThinWall));
        near.Transform.LocalRotation = Angles.ToRotation(-SightLean(-HalfDepth), 0, 0);
        near.Transform.LocalPosition = new Vector3(0, 0, -HalfDepth) - near.Transform.Forward * ThinWall / 2;
        field.Add(near);
        field.Add(Solid("Wall", new(0, WallHeight, 0), new(4 * HalfWidth, WallThickness, 4 * HalfDepth)));
        return field;
    }

    static SceneObject Solid(string layer, Vector3 middle, Vector3 size)
    {
        var solid = new SceneObject(layer) { new BoxCollider(size) };
        solid.Transform.LocalPosition = middle;
        solid.Layer = Layers.Number(layer);
        return solid;
    }
}
