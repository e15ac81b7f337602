using Engine;

namespace Dunnick.HoleBattle;

/// <summary>Goes along with the hole: its level, how much is missing to the next, and the stars of the next fever.</summary>
sealed class HoleUI : Component
{
    /// <summary>So far below the middle, in radii of the hole.</summary>
    const float Below = 1.34f;

    public required HoleHud.Badge Badge { get; init; }
    public required HoleLook Look { get; init; }

    public void Init()
    {
        SetEnergyTween(0);
        SetSizeLevel(1);
        SetFever(0);
    }

    public void SetEnergyTween(float share) => Look.ShowGrowth(share);
    public void SetSizeLevel(int level) => Badge.Level.Text = $"Lv.{level}";

    public void SetFever(int count)
    {
        for (int i = 0; i < Badge.Stars.Length; i++) Badge.Stars[i].Active = i < count;
    }

    protected override void OnLateUpdate()
    {
        if (CameraManager.MainCam is not { } camera) return;
        var seen = camera.ToScreen(Look.Transform.Position - System.Numerics.Vector3.UnitZ * (Below * Look.Radius));
        Badge.Whole.Rect.Position = new(seen.X, seen.Y, 0);
    }
}
