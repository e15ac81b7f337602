using System.Numerics;
using Dunnick.Common;
using Dunnick.InGame.Prop;
using Dunnick.InGame.UI;
using Engine;

namespace Dunnick.InGame.Effects;

/// <summary>
/// The boosters that the player has brought along fly in at the start of a stage and get ready. Then rockets take toys away, and clocks fly to the
/// countdown.
/// </summary>
public sealed class PreBoosterController : Component
{
    const int Tokens = 3;
    const float Ready = 1.5f, Height = 12, Size = 1.9f, Aside = 1.7f;

    InGameContext context = null!;
    List<InGameNormalProp> targets = [];
    RocketLauncher? rocketLauncher;
    bool animRunning = true;

    public required PreBoosterType preBoosterType { private get; init; }
    public Transform? rocketGenPoint { private get; init; }
    public Transform? timeGenPoint { private get; init; }

    [Template("VFX/Prefabs/Booster_Rocket")]
    static SceneObject BuildRocket() => Build(PreBoosterType.Rocket);

    [Template("VFX/Prefabs/Booster_time")]
    static SceneObject BuildTime() => Build(PreBoosterType.Time);

    [Template("VFX/Prefabs/Booster_Double")]
    static SceneObject BuildDouble() => Build(PreBoosterType.Rocket | PreBoosterType.Time);

    static SceneObject Build(PreBoosterType type)
    {
        bool isDouble = type == (PreBoosterType.Rocket | PreBoosterType.Time);
        var rocket = type.HasFlag(PreBoosterType.Rocket) ? Device("Rocket", PropType.Booster_Rocket, isDouble ? -Aside : 0) : null;
        var time = type.HasFlag(PreBoosterType.Time) ? Device("Time", PropType.Booster_Time, isDouble ? Aside : 0) : null;
        var intro = new SceneObject("PreBooster")
        {
            rocket, time, TutorialView.TutorialCamera(),
            new PreBoosterController { preBoosterType = type, rocketGenPoint = rocket?.Transform, timeGenPoint = time?.Transform },
            new Animator(new AnimatorController(new Clip("Ready", Ready)
            {
                FlyIn("Rocket/Picture"), FlyIn("Time/Picture"), ClipEvent.Call<PreBoosterController>(Ready, intro => intro.OnAnimEnd()),
            })),
        };
        intro.SetLayerOfBranch(Layers.Number("TutorialObject"));
        return intro;
    }

    static SceneObject Device(string name, PropType type, float aside)
    {
        var picture = new SceneObject("Picture") { new MeshRenderer { Mesh = Facade.PropDB.GetMesh(type) } };
        var device = new SceneObject(name) { picture };
        device.Transform.LocalPosition = StageLayout.Before(Height) + Vector3.UnitX * aside;
        device.Transform.LocalAngles = new(90 - StageLayout.CameraLean, 0, 0);
        return device;
    }

    /// <summary>Up from the lower rim, once around, a crouch, and a leap.</summary>
    static Track FlyIn(string path)
    {
        var rise = Curve.Through((0, -14), (.45f, .6f), (.6f, 0), (1.15f, 0), (1.3f, -.5f), (Ready, .5f));
        var size = Curve.Through((0, .6f), (.45f, 1.1f), (.6f, 1), (1.15f, 1), (1.3f, .84f), (Ready, 1.15f));
        var turn = Curve.Through((0, -180), (.5f, 180), (.75f, 180), (.85f, 194), (.95f, 168), (1.05f, 190), (1.15f, 180), (Ready, 180));
        return new(path, (picture, time) =>
        {
            picture.Transform.LocalPosition = new(0, rise.At(time), 0);
            picture.Transform.LocalScale = new(Size * size.At(time));
            picture.Transform.LocalAngles = new(0, turn.At(time), 0);
        });
    }

    protected override void OnCreate() => SoundManager.PlaySFX("sfx_ingame_prebooster_start");

    public void Initialize(InGameContext stage, List<InGameNormalProp> chosen)
    {
        (context, targets) = (stage, chosen);
        context.InGameUI.LieBehind(Env.Current!.MainCamera);
        if (preBoosterType.HasFlag(PreBoosterType.Rocket)) rocketLauncher = RocketLauncher.Create(targets.Count, RocketType.Default, context);
        if (preBoosterType.HasFlag(PreBoosterType.Time)) SoundManager.PlaySFX("sfx_ingame_item_timer");
    }

    public async Task WaitForAnimationEnd() => await Wait.While(() => animRunning, context.StageLife);

    /// <summary>Called by the animation.</summary>
    void OnAnimEnd()
    {
        if (!animRunning) return;
        animRunning = false;
        context.InGameUI.LieInFront();
        rocketLauncher?.SetTargets(targets);
        rocketLauncher?.LaunchStart(rocketGenPoint!);
        if (timeGenPoint != null) TimeLaunchAsync(timeGenPoint.Position).RunAlone();
    }

    async Task TimeLaunchAsync(Vector3 from)
    {
        await TimeTokens.Fly(context, from, Tokens);
        context.AddLimitTime((float)Facade.Spec.GetOption(eOption.READY_BOOSTER_TIME_ADD_AMOUNT, 30));
    }
}
