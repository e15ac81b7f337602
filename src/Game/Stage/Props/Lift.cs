using System.Numerics;
using Engine;

namespace Dunnick.InGame.Prop;

/// <summary>Raises the picture of a toy out of the heap and turns its face to the player. The body stays where it lies.</summary>
public sealed class Lift(Transform picture, Quaternion pose) : Component
{
    const float Height = 1.5f, Seconds = .11f;

    float share;
    bool isUp;

    public bool IsUp
    {
        get => isUp;
        set
        {
            isUp = value;
            Enabled = true;
        }
    }

    /// <summary>After everything else has moved the toy: on its way to the rack it sinks back into its own pose.</summary>
    protected override void OnLateUpdate()
    {
        share = Math.Clamp(share + (isUp ? Time.Delta : -Time.Delta) / Seconds, 0, 1);
        float risen = Ease.OutQuad(share);
        picture.LocalRotation = Quaternion.Slerp(Quaternion.Identity, Quaternion.Inverse(Transform.Rotation) * pose, risen);
        picture.LocalPosition = risen == 0 ? default : Transform.ToLocal(Transform.Position + Vector3.UnitY * (Height * risen));
        if (risen == 0) Enabled = false;
    }
}
