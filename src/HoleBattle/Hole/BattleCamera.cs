using System.Numerics;
using Engine;
using Zanth.Utils;

namespace Dunnick.HoleBattle;

/// <summary>Follows the hole and pulls back as it grows. A long lens far away: near toys look no larger than far ones.</summary>
sealed class BattleCamera : Component
{
    /// <summary>As far as shadows are wanted for a hole of size one, and how far in front of it their middle lies.</summary>
    const float Shadows = 11.5f, Ahead = 2;

    Transform? target;
    Vector3 followOffset;

    public static BattleCamera? Inst { get; private set; }

    public float ZoomMult { get; private set; } = 1;

    static Vector3 Place => UserConfig.Inst.CameraPosition;

    protected override void OnCreate() => Inst = this;

    protected override void OnDestroy()
    {
        if (Inst == this) Inst = null;
    }

    public static void InitCamera() => SetZoomMult(1);

    /// <summary>Seen with the next <see cref="ApplyOffsetMultiplier(float, float)"/>.</summary>
    public static void SetZoomMult(float value) => Inst!.ZoomMult = value;

    public static void AddTarget(Transform target) => Inst!.target = target;

    /// <summary>Stands as far away as a hole of this radius needs. Below 1 it comes closer.</summary>
    public static void ApplyOffsetMultiplier(float radius, float duration)
    {
        if (Inst is { } self)
            ApplyOffsetMultiplier(
                Place * (float)SpecCall.Option(eOption.CAMERA_DEPTH) * (1 + (radius - 1) * UserConfig.Inst.CameraDistance) * self.ZoomMult, duration);
    }

    /// <summary>Stands there, seen from its target.</summary>
    public static void ApplyOffsetMultiplier(Vector3 offset, float duration = 0)
    {
        var self = Inst!;
        Tweens.StopAll(self);
        if (duration == 0) self.followOffset = offset;
        else Tween.Value(self, () => self.followOffset, to => self.followOffset = to, offset, duration).Ease(Ease.OutQuad);
    }

    protected override void OnLateUpdate()
    {
        if (!target) return;
        var at = target.Position;
        Transform.Position = at + followOffset;
        var camera = Object.Get<Camera>()!;
        float far = followOffset.Length() / (Place.Length() * (float)SpecCall.Option(eOption.CAMERA_DEPTH));
        Vector3 middle = new(at.X, 0, at.Z + Ahead * far);
        if (camera.Lighting.ShadowCentre != middle || camera.Lighting.ShadowReach != Shadows * far)
            camera.Lighting = camera.Lighting with { ShadowReach = Shadows * far, ShadowCentre = middle };
    }
}
