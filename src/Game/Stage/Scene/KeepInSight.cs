using System.Numerics;
using Dunnick.Common;
using Engine;

namespace Dunnick.InGame;

/// <summary>
/// The rack rises with the pile, so that flying toys pass over it. Its content shrinks towards the eye as it comes nearer, and so looks as if it
/// had never moved.
/// </summary>
sealed class KeepInSight : Component
{
    public required Transform Content { private get; init; }

    protected override void OnLateUpdate()
    {
        if (Env.Current is not { } env) return;
        var eye = env.MainCamera.Transform.Position;
        float share = (eye.Y - Transform.Position.Y) / (eye.Y - StageLayout.Rack.Y);
        Content.Position = eye + (StageLayout.Rack - eye) * share;
        Content.LocalScale = new Vector3(share);
    }
}
