using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>One appearance of a mesh, as the graphics card reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
readonly record struct Instance
{
    readonly Vector4 x, y, z;
    readonly Colour tint;
    readonly float fill;

    public Instance(in Matrix4x4 pose, MeshRenderer renderer)
    {
        x = new(pose.M11, pose.M21, pose.M31, pose.M41);
        y = new(pose.M12, pose.M22, pose.M32, pose.M42);
        z = new(pose.M13, pose.M23, pose.M33, pose.M43);
        tint = renderer.LitTint;
        var bounds = renderer.Mesh!.Bounds;
        fill = bounds.Min.Y + renderer.Fill * bounds.Size.Y;
    }
}
