using Dunnick.Common;
using Dunnick.InGame.UI;
using Engine;

namespace Dunnick.InGame.Effect;

/// <summary>A second chance: a large clock winds itself up, and its time flies to the countdown.</summary>
public sealed class ContinueTimeBooster : Component
{
    const int Tokens = 3;
    const float Winds = 2.5f, Height = 12, Size = 2.1f;

    InGameContext context = null!;
    bool animRunning;

    public required Transform timeGenPoint { private get; init; }
    public required Animator animator { private get; init; }

    [Template("VFX/Prefabs/Fx_TimeContinue")]
    static SceneObject Build()
    {
        var clock = new SceneObject("Clock") { new MeshRenderer { Mesh = Facade.PropDB.GetMesh(PropType.Booster_Time) } };
        var point = new SceneObject("Point") { clock };
        point.Transform.LocalAngles = new(90 - StageLayout.CameraLean, 0, 0);
        point.Transform.LocalPosition = StageLayout.Before(Height);
        var size = Curve.Through((0, 0), (.3f, 1.15f), (.45f, 1), (2.1f, 1), (2.3f, .8f), (Winds, 1.25f));
        // Turned over again and again, faster each time.
        var turn = Curve.Through((0, -30), (.45f, 0), (.8f, 180), (1, 180), (1.3f, 360), (1.45f, 360), (1.7f, 540), (1.8f, 540), (2, 720), (Winds, 720));
        var animator = new Animator(new AnimatorController(new Clip("Rest", 0) { Track.Scale("Point/Clock", (0, 0)) }, new Clip("Wind", Winds)
        {
            new Track("Point/Clock", (wound, time) =>
            {
                wound.Transform.LocalScale = new(Size * size.At(time));
                wound.Transform.LocalAngles = new(0, 0, turn.At(time));
            }),
            ClipEvent.Call<ContinueTimeBooster>(Winds, booster => booster.OnAnimEnd()),
        }));
        var show = new SceneObject("Fx_TimeContinue")
        {
            point, animator, TutorialView.TutorialCamera(), new ContinueTimeBooster { timeGenPoint = point.Transform, animator = animator },
        };
        show.SetLayerOfBranch(Layers.Number("TutorialObject"));
        return show;
    }

    public void Initialize(InGameContext stage)
    {
        context = stage;
        context.InGameUI.LieBehind(Env.Current!.MainCamera);
    }

    /// <summary>Ends when the countdown has got its time.</summary>
    public async Task RunAnimation(int timerAddTime)
    {
        SoundManager.PlaySFX("sfx_ingame_prebooster_start");
        animRunning = true;
        animator.Play("Wind");
        await Wait.While(() => animRunning, context.StageLife);
        await Effects.TimeTokens.Fly(context, timeGenPoint.Position, Tokens);
        context.AddLimitTime(timerAddTime);
    }

    /// <summary>Called by the animation.</summary>
    void OnAnimEnd()
    {
        animRunning = false;
        context.InGameUI.LieInFront();
    }
}
