using System.Numerics;
using Content.Interface;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>Leads to a toy that is asked for.</summary>
abstract class UINavigationSign : Component
{
    public PropBehaviour Prop { get; private set; } = null!;

    public virtual void Init(PropBehaviour prop) => Prop = prop;

    protected override void OnLateUpdate()
    {
        if (Prop.IsGone || CameraManager.MainCam is not { } camera) return;
        var seen = camera.ToScreen(Prop.Middle);
        Vector2 size = camera.Size, at = new(seen.X, seen.Y);
        Show(camera, at, seen.Z, at.X > 0 && at.Y > 0 && at.X < size.X && at.Y < size.Y);
    }

    protected abstract void Show(Camera camera, Vector2 at, float depth, bool isInScreen);
}

/// <summary>Brackets around the toy while it is in the picture.</summary>
sealed class UINavigationLockOn : UINavigationSign
{
    Drawn brackets = null!;

    public override void Init(PropBehaviour prop)
    {
        base.Init(prop);
        Object.Add(brackets = new Drawn(HoleMarks.LockOn, At.Centre(150, 150)));
    }

    protected override void Show(Camera camera, Vector2 at, float depth, bool isInScreen)
    {
        brackets.Active = isInScreen;
        Transform.Position = new(at, 0);
        float unit = camera.Projection.M22 * camera.Size.Y / 2 / depth / Canvas.PixelsPerUnit, breath = 1 + .05f * MathF.Sin((float)Time.Scaled * 7);
        brackets.Transform.LocalScale = new(Prop.MaxBoundsSizeXZ * unit / 110 * breath);
    }
}

/// <summary>A pin at the edge of a square in the middle of the picture, which points to a toy outside it.</summary>
sealed class UINavigationArrow : UINavigationSign
{
    const float Margin = 70;

    Widget pin = null!;
    Drawn arrow = null!;

    public override void Init(PropBehaviour prop)
    {
        base.Init(prop);
        Object.Add(pin = new Widget(At.Centre(100, 100), "Pin")
        {
            (arrow = new Drawn(HoleMarks.Pointer, At.Centre(116, 116))),
            new Widget(At.Centre(78, 78), "Icon") { new Image(ToyBox.IconOf(prop.Prop.propId), catchesTouches: false) },
        });
    }

    protected override void Show(Camera camera, Vector2 at, float depth, bool isInScreen)
    {
        pin.Active = !isInScreen;
        if (isInScreen) return;
        var size = camera.Size;
        float margin = Margin * Canvas.PixelsPerUnit, band = MathF.Max(size.Y - size.X, 0) / 2;
        Vector2 place = new(Math.Clamp(at.X, margin, size.X - margin), Math.Clamp(at.Y, band + margin, size.Y - band - margin)), way = at - place;
        Transform.Position = new(place, 0);
        arrow.Transform.LocalAngles = new(0, 0, MathF.Atan2(way.Y, way.X) * 180 / MathF.PI - 90);
    }
}
