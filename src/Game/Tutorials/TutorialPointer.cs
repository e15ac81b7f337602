using System.Numerics;
using Dunnick.InGame.UI;
using Engine;

/// <summary>The hand that points at a target from any of eight sides, and follows it.</summary>
public sealed class TutorialPointer : Component
{
    const float Size = 190, Reach = 96;

    UIRect? target;
    Vector2 side;

    [Template("UI/Tutorial_Pointer")]
    static SceneObject Make() => Hand.Tapping(At.Centre(Size, Size), "Up").With(new TutorialPointer());

    public void Activate(UIRect target, eTutorialPointerDirection direction)
    {
        this.target = target;
        side = Vector2.Normalize(direction switch
        {
            eTutorialPointerDirection.UP => new(0, 1),
            eTutorialPointerDirection.UPRIGHT => new(1, 1),
            eTutorialPointerDirection.UPLEFT => new(-1, 1),
            eTutorialPointerDirection.DOWNRIGHT => new(1, -1),
            eTutorialPointerDirection.DOWNLEFT => new(-1, -1),
            eTutorialPointerDirection.LEFT => new(-1, 0),
            eTutorialPointerDirection.RIGHT => new(1, 0),
            _ => new Vector2(0, -1),
        });
        // The hand is drawn pointing up, as it does from below.
        Transform.LocalAngles = new(0, 0, MathF.Atan2(side.X, -side.Y) * 180 / MathF.PI);
        Transform.LocalScale = new(side.X < 0 ? -1 : 1, 1, 1); // from the left it is a left hand
        SoundManager.PlaySFX("sfx_show_tutorial");
        Follow();
    }

    protected override void OnLateUpdate() => Follow();

    void Follow()
    {
        if (target) Transform.Position = target.WorldCentre + new Vector3(side, 0) * Reach * Canvas.PixelsPerUnit;
    }
}
