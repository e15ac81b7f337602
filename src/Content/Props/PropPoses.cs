using System.Numerics;

namespace Content.Props;

/// <summary>How props are turned towards somebody who looks down at them.</summary>
public static class PropPoses
{
    /// <param name="lean">Degrees by which the camera leans from the vertical; the prop leans along.</param>
    public static Vector3 Facing(this PropPose pose, float lean = 0) => pose switch
    {
        PropPose.Upright => new(60 - lean, 0, 15),
        PropPose.Flat => new(20 - lean, 0, 0),
        _ => new(20 - lean, 45, 0),
    };
}
