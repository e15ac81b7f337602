using System.Numerics;

namespace Dunnick.InGame;

/// <summary>Where things stand in a stage, in world units. The numbers fit together: camera, tray, rack, and the air that props fall from.</summary>
static class StageLayout
{
    public const float HalfWidth = 5.25f, HalfDepth = 5.7f, RimHeight = 1.2f, RimThickness = .34f;
    public const float WallHeight = 30, WallThickness = 2;

    /// <summary>On the rack's side: a prop thrown back crosses it within a quarter of a second.</summary>
    public const float ThinWall = 1;

    /// <summary>What is below this has left the field.</summary>
    public const float Lowest = -3;

    public const int Slots = 7;
    public const float SlotStep = 1.56f;
    public static readonly Vector3 Rack = new(0, 0, -9.3f);

    public static readonly PlacementArea Air = new(new(0, .5f, 0), 9, 10);

    public const float CameraDistance = 52.6f, CameraHeight = 24.6f;
    public static readonly Vector3 LooksAt = new(0, 0, -1.6f);
}
