using System.Numerics;
using Content.Interface;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>Goes along with the hole: its level, how much is missing to the next, and the stars of the next fever.</summary>
sealed class HoleUI : Component
{
    /// <summary>So far below the middle, in radii of the hole.</summary>
    const float Below = 1.34f;

    const int MostStars = 5;

    readonly SceneObject[] on = new SceneObject[MostStars], off = new SceneObject[MostStars];
    Label level = null!;
    HoleLook look = null!;

    public static HoleUI Build(HoleLook look)
    {
        var self = new HoleUI { look = look };
        var whole = new Widget(At.BottomLeft(220, 96) with { Pivot = new(.5f, 1) }, "HoleUI") { self };
        for (int i = 0; i < MostStars; i++)
        {
            float side = i - (MostStars - 1) / 2f, drop = 54 - side * side * 5;
            whole.Add(self.off[i] = new Drawn("Icon_Star_Empty", At.Top(40, 40, drop, side * 38)));
            whole.Add(self.on[i] = new Drawn("Icon_Star", At.Top(44, 44, drop - 2, side * 38)));
        }
        whole.Add(new Drawn(Meters.Badge(Tone.Violet), At.Top(124, 52)) { new Words(out self.level, Kit.Count.At(34), At.Fill()) });
        _ = new Widget(At.Fill(), "HoleCanvas") { new Canvas { Order = -1, TakesTouches = false }, whole };
        return self;
    }

    public void Init()
    {
        for (int i = 0; i < MostStars; i++) off[i].Active = i < (int)SpecCall.Option(eOption.FEVER_MAX);
        SetEnergyTween(0);
        SetSizeLevel(1);
        SetFever(0);
    }

    public void SetEnergyTween(float share) => look.ShowGrowth(share);
    public void SetSizeLevel(int number) => level.Text = $"Lv.{number}";

    /// <summary>The stars hop one after the other.</summary>
    public void SetFever(int count)
    {
        for (int i = 0; i < MostStars; i++)
        {
            on[i].Active = i < count;
            if (i < count) new Tween(this, .1f * i + .01f, null, null).Then(on[i].Hop);
        }
    }

    protected override void OnLateUpdate()
    {
        if (CameraManager.MainCam is not { } camera) return;
        var seen = camera.ToScreen(look.Transform.Position - Vector3.UnitZ * (Below * look.Radius));
        Transform.Position = new(seen.X, seen.Y, 0);
    }
}

file static class Hops
{
    public static void Hop(this SceneObject star) => star.Transform.TweenBounceObject(1.2f, .25f);
}
