using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>One corner of a quad. Its place in the picture goes from (0, 0), bottom left, to (1, 1).</summary>
[StructLayout(LayoutKind.Sequential)]
public record struct QuadCorner(Vector3 Position, Vector2 Uv, Colour Tint);
