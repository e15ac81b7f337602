using System.Numerics;
using Content.Effects;
using Content.Interface;
using Dunnick.Common;
using Engine;

namespace Dunnick.InGame.Effects;

/// <summary>A token that flies over the interface: from where the player sees a place of the field to something on the screen.</summary>
public sealed class UIEffectMoverFromWorld : Component
{
    const float BeforeHit = .1f, HitSeconds = 1.5f, Size = 150;

    Vector3 startWorldPoint;
    UIRect targetUI = null!;
    Action<UIEffectMoverFromWorld>? onComplete;

    public required Widget uiEffect { private get; init; }
    public required Content.Effects.Effect hitEffect { private get; init; }
    public float moveDuration { private get; init; } = .5f;

    /// <summary>The course of its way up; to the sides it flies a bow, this many canvas units wide.</summary>
    public Curve moveCurve { private get; init; } = Curve.EaseInOut;
    public Vector2 bezierControlPointXRange { private get; init; } = new(-100, 100);

    [Template("VFX/Prefabs/FX_TimeReward_01")]
    static SceneObject BuildTime() => Build("Icon_Clock", BoosterEffects.TimeToken, BoosterEffects.TimeHit, Colour.Rgb(0xFFD02E));

    [Template("VFX/Prefabs/Item_IceBullet")]
    static SceneObject BuildIce() => Build("Icon_Snowflake", BoosterEffects.IceBall, BoosterEffects.IceHit, Colour.Rgb(0xBDEBFF));

    static Widget Build(string picture, Content.Effects.Effect flight, Content.Effects.Effect hit, Colour ribbon)
    {
        var token = new Widget(At.Centre(Size, Size), "Flying") { new Drawn(picture, At.Fill()) };
        token.With(flight.Systems(playsAtOnce: true)).With(InterfaceEffects.Ribbon(ribbon));
        return new Widget(At.Fill(), "Token") { new UIEffectMoverFromWorld { uiEffect = token, hitEffect = hit }, token };
    }

    /// <param name="complete">Takes the token back when all is over.</param>
    public void SetData(Vector3 startPoint, UIRect target, Action<UIEffectMoverFromWorld>? complete) =>
        (startWorldPoint, targetUI, onComplete) = (startPoint, target, complete);

    /// <summary>Ends when the token has reached its target; the hit follows.</summary>
    public async Task Launch()
    {
        var start = Env.Current!.MainCamera.ToScreen(startWorldPoint);
        float bend = Dice.Float(bezierControlPointXRange.X, bezierControlPointXRange.Y) * Canvas.PixelsPerUnit;
        uiEffect.Transform.Position = start with { Z = 0 };
        uiEffect.Active = true;
        for (float elapsed = 0; elapsed < moveDuration;)
        {
            await Wait.NextFrame(Life);
            elapsed += Time.Delta;
            float share = MathF.Min(elapsed / moveDuration, 1);
            var end = targetUI.WorldCentre;
            uiEffect.Transform.Position = new(
                QuadraticBezier(start.X, start.X + bend, end.X, share), start.Y + (end.Y - start.Y) * moveCurve.At(share), 0);
        }
        Finish().RunAlone();
    }

    async Task Finish()
    {
        await Wait.Seconds(BeforeHit, Life);
        uiEffect.Active = false;
        hitEffect.PlayOver((Widget)targetUI.Object);
        await Wait.Seconds(HitSeconds, Life);
        onComplete?.Invoke(this);
    }

    static float QuadraticBezier(float p0, float p1, float p2, float t) => (1 - t) * (1 - t) * p0 + 2 * (1 - t) * t * p1 + t * t * p2;
}
