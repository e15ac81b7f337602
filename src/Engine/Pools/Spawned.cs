using System.Numerics;

namespace Engine;

/// <summary>Remembers where a pooled object belongs and how it looked when it was made.</summary>
sealed class Spawned(SpawnPool pool, string template, SceneObject made) : Component
{
    readonly Vector3 scale = made.Transform.LocalScale;
    readonly float opacity = made.Get<CanvasGroup>()?.Alpha ?? 1, alpha = made.Get<Graphic>()?.Alpha ?? 1;

    public SpawnPool Pool => pool;
    public string Template => template;

    public void Restore()
    {
        Transform.LocalScale = scale;
        if (Get<CanvasGroup>() is { } group) group.Alpha = opacity;
        if (Get<Graphic>() is { } graphic) graphic.Alpha = alpha;
    }

    protected override void OnDestroy() => pool.Forget(this);
}
