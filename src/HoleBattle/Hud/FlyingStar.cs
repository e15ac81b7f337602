using System.Numerics;
using Content.Interface;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>A star on its way between the hole and a golden mission.</summary>
static class FlyingStar
{
    const float Seconds = 1;

    public static Task FlyToHole(UIRect card, Hole hole) => Fly(card.WorldCentre, OnScreen(hole), hole);
    public static Task FlyFromHole(Hole hole, UIRect card) => Fly(OnScreen(hole), card.WorldCentre, hole);

    static Vector3 OnScreen(Hole hole) => CameraManager.MainCam!.ToScreen(hole.Transform.Position) with { Z = 0 };

    static async Task Fly(Vector3 from, Vector3 to, Hole hole)
    {
        var star = new Widget(At.BottomLeft(0, 0), "Star") { new Drawn("Icon_Star", At.Centre(110, 110)) };
        InGameUI.Inst.Object.Add(star);
        star.Transform.Position = from;
        _ = star.Transform.TurnBy(new(0, 0, 360), Seconds);
        var glitter = SoundManager.PlaySFX("sfx_star_move");
        try { await star.Transform.MoveTo(to, Seconds).Ease(Ease.InOutQuad).Until(hole.Life); }
        finally
        {
            glitter.Stop();
            star.Destroy();
        }
    }
}
