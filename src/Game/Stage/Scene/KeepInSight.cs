using Dunnick.Common;
using Engine;

namespace Dunnick.InGame;

/// <summary>
/// The rack rises with the pile, so that flying toys pass over it. It goes up along the line of sight and shrinks as it comes nearer to the eye, and
/// so looks as if it had never moved.
/// </summary>
sealed class KeepInSight : Component
{
    float height = float.NaN;

    protected override void OnLateUpdate()
    {
        if (Transform.Position.Y == height || Env.Current is not { } env) return;
        height = Transform.Position.Y;
        var eye = env.MainCamera.Transform.Position;
        float share = (eye.Y - height) / (eye.Y - StageLayout.Rack.Y);
        Transform.Position = (eye + (StageLayout.Rack - eye) * share) with { Y = height };
        Transform.LocalScale = new(share);
    }
}
