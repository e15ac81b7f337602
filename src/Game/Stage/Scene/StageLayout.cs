using System.Numerics;

namespace Dunnick.InGame;

/// <summary>Where things stand in a stage, in world units. The numbers fit together: camera, tray, rack, and the air that props fall from.</summary>
static class StageLayout
{
    public const float HalfWidth = 5.25f, HalfDepth = 5.7f, RimHeight = 1.2f, RimThickness = .34f;
    public const float WallHeight = 30, WallThickness = 2;

    /// <summary>
    /// On the rack's side the wall leans along the line of sight, as the rack does when it rises. So toys in the rack are always near enough to pass
    /// through it when they are thrown back, and thin enough it is to cross within a quarter of a second.
    /// </summary>
    public const float ThinWall = 1.3f;

    /// <summary>
    /// The far wall leans towards the player as well, by these degrees and as high as heaps grow: what piled up against an upright one would lie
    /// behind the goals. Above that it is upright, for toys to fall past it.
    /// </summary>
    public const float FarLean = 12, FarLeanHeight = 5;

    /// <summary>What is below this has left the field.</summary>
    public const float Lowest = -3;

    /// <summary>How high above the table something is shown to the player, and how high tickets leave the field.</summary>
    public const float ShowHeight = 7, TicketHeight = 5;

    public const int Slots = 7;
    public const float SlotStep = 1.56f;
    public static readonly Vector3 Rack = new(0, 0, -7.9f);

    public static readonly PlacementArea Air = new(new(0, .5f, -.3f), 9, 9.2f);

    public const float CameraDistance = 52.6f, CameraHeight = 24.6f;
    public static readonly Vector3 LooksAt = new(0, 0, -1.03f);

    /// <summary>Degrees by which the camera's look differs from straight down.</summary>
    public const float CameraLean = 20;

    public static readonly Vector3 Eye = LooksAt + CameraDistance * new Vector3(0, MathF.Cos(Lean), -MathF.Sin(Lean));

    /// <summary>A place in the air that the player sees before the middle of the field.</summary>
    public static Vector3 Before(float height) => LooksAt + (Eye - LooksAt) * (height / Eye.Y) + Vector3.UnitZ * FieldMiddle;

    const float FieldMiddle = 1;
    const float Lean = CameraLean * MathF.PI / 180;

    /// <summary>By how many degrees the line of sight to a place on the table leans towards the player.</summary>
    public static float SightLean(float z) => float.RadiansToDegrees(MathF.Atan2(z - Eye.Z, Eye.Y));
}
