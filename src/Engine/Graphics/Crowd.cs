using System.Numerics;

namespace Engine;

/// <summary>Many still appearances of one mesh. They are worked out again only when their renderer has changed.</summary>
sealed class Crowd(IReadOnlyList<Matrix4x4> poses)
{
    readonly Instance[] instances = new Instance[poses.Count];
    Instance? leader;
    Mesh? held;
    Bounds bounds;

    public IReadOnlyList<Matrix4x4> Poses => poses;

    /// <summary>The box around all of them, on the axes of their renderer.</summary>
    public Bounds Around(Mesh mesh)
    {
        if (held == mesh) return bounds;
        held = mesh;
        return bounds = poses.Select(pose => mesh.Bounds.Moved(pose)).Aggregate((all, one) => all.Join(one));
    }

    /// <param name="pose">Where the renderer is.</param>
    public Instance[] Of(MeshRenderer renderer, in Matrix4x4 pose)
    {
        Instance now = new(pose, renderer);
        if (leader == now) return instances;
        leader = now;
        for (int i = 0; i < instances.Length; i++) instances[i] = new(poses[i] * pose, renderer);
        return instances;
    }
}
