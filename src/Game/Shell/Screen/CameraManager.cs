using Dunnick.Common;
using Engine;

/// <summary>Where the player looks at the world from, in whatever scene that is.</summary>
public static class CameraManager
{
    /// <summary>Null between two scenes and where there is no world.</summary>
    public static Camera? MainCam => Env.Current.OrNull()?.MainCamera;
}
