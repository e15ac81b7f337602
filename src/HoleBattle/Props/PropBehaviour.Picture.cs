using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

// What the player sees of it.
sealed partial class PropBehaviour
{
    const float Seen = 20, Lean = .5f, Suction = 3, Squeeze = .7f, SqueezeSeconds = .5f;

    /// <summary>A little less, and a toy casts no shadow.</summary>
    const float Glassy = .51f;

    bool isVisible = true, isGlassy;

    void ShowWhenNear(float radius, float size)
    {
        float far = size / 2 + Seen * (1 + (radius - 1) * Zanth.Utils.UserConfig.Inst.CameraDistance);
        bool isNear = isAlwaysActive || IsInHole || DistSqrtFromHole <= far * far;
        if (isNear != isVisible) Picture.Enabled = isVisible = isNear;
    }

    /// <summary>What is larger than the hole hides it, also from in front. One looks through it as soon as it covers a quarter.</summary>
    void ShowHoleBehind(float radius, float size)
    {
        var way = WayToHole;
        way.Z -= Math.Clamp(way.Z, 0, Sides.Y * Scale * originScale * Lean); // as far back as it hides the floor
        bool hides = !FitsHole && way.Length() < (size + radius) / 2;
        if (hides == isGlassy) return;
        isGlassy = hides;
        Tween.Value(Picture, () => Picture.Tint.A / 255f, share => Picture.Tint = Colour.White.Faded(share), hides ? Glassy : 1, .2f);
    }

    /// <summary>Its body gets through at once. One sees it shrink only on its way down.</summary>
    void SqueezeIn()
    {
        AddForceImpulse(Suction * Rigidbody.Mass * WayToHole);
        SetScale(Scale * Squeeze, 0);
        Tweens.StopAll(Picture.Transform);
        Swell(Picture.Transform.LocalScale.X / Squeeze);
        Tween.Value(Picture.Transform, () => Picture.Transform.LocalScale.X, Swell, 1, SqueezeSeconds);

        void Swell(float share) => (Picture.Transform.LocalScale, Picture.Transform.LocalPosition) = (new(share), Rigidbody.Middle * share);
    }

    /// <summary>One sees it hop, as high as a metre, however it lies; its body stays on the floor.</summary>
    public void HopInPlace(float seconds) => new Tween(this, seconds, null, t =>
        Picture.Transform.Position = Transform.ToWorld(Rigidbody.Middle) + MathF.Sin(t * MathF.PI) * Vector3.UnitY).Ease(Ease.Linear);
}
