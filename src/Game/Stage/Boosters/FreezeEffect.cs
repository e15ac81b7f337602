using System.Numerics;
using Content.Effects;
using Content.Interface;
using Dunnick.InGame.UI;
using Engine;

namespace Dunnick.InGame.Effects;

/// <summary>Frost over the screen while the clock stands still. It knows how long that lasts.</summary>
public sealed class FreezeEffect : Component
{
    const string Resting = "Fxa_Item_Frozen_Idle";
    const float Freezes = .4f, Melts = .5f, Thick = .85f;

    readonly ParticleSystem[] particles = BoosterEffects.Frost.Systems(playsAtOnce: false);
    readonly Animator anim = new(new AnimatorController(
        new Clip(Resting, 0) { Cover(_ => 0) },
        new Clip("Start", Freezes) { Cover(time => time / Freezes) },
        new Clip("End", Melts) { Cover(time => 1 - time / Melts) }).After("End", Resting));

    float duration, remaining;
    HudItemFreezingBeam? hud;

    public bool IsFreezing => remaining > 0;

    [Template("VFX/Prefabs/Item_Freeze")]
    static SceneObject Build()
    {
        var effect = new FreezeEffect();
        return new Widget(At.Fill(), "Item_Freeze")
        {
            effect, effect.anim, new CanvasGroup { BlocksTouches = false, Alpha = 0 },
            new Drawn(Lights.Frost, At.Fill(-90, -60, -90, -60)) { Picture = { Alpha = Thick } },
            new Widget(At.Fill(), "Flakes").With(effect.particles),
        };
    }

    static Track Cover(Func<float, float> alpha) => new("", (frost, time) => frost.Get<CanvasGroup>()!.Alpha = alpha(time));

    public void AddTime(InGameContext stage, float seconds)
    {
        duration = remaining += seconds;
        hud = stage.InGameUI.HudItemFreezingBeam;
        hud.SetValue(duration, remaining);
    }

    /// <summary>A ball of ice flies from the gun to the clock. Where it hits, the frost begins.</summary>
    public async Task RunEffect(InGameContext context, Vector3 launchStart)
    {
        var ball = Assets.Instantiate("VFX/Prefabs/Item_IceBullet.prefab", context.InGameUI.effectLayer)!.Get<UIEffectMoverFromWorld>()!;
        ball.SetData(launchStart, context.InGameUI.TimerNode.CachedRectTr, spent => spent.Object.Destroy());
        await ball.Launch();
        if (anim.ClipName != Resting) return;
        anim.Play("Start");
        particles[0].Restart();
    }

    public void OnUpdate(float deltaTime)
    {
        if (remaining <= 0) return;
        remaining = MathF.Max(remaining - deltaTime, 0);
        if (remaining == 0)
        {
            anim.Play("End");
            particles[0].Stop();
        }
        hud?.SetValue(duration, remaining);
    }
}
