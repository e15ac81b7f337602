using System.Numerics;
using Engine;

/// <summary>What a simulated run through a hole level is written down in.</summary>
public sealed class LevelSimulator : Component
{
    public readonly record struct HoleLevelInfo(float radius, float speed, int exp);
    public readonly record struct MoveHistory(Vector3 start, Vector3 end, Vector3 propPos, float time);
    public readonly record struct EatHistory(Vector3 position, float time);
}
