using Content.Interface;
using Dunnick.Common;
using Dunnick.InGame.Touch;
using Dunnick.InGame.UI;
using Engine;

namespace Dunnick.InGame.Tutorial;

/// <summary>Darkens the stage but for what is lifted out of it. That alone can be touched until the light is taken away.</summary>
sealed class Spotlight : IDisposable
{
    public const float FadeSeconds = .25f;

    static readonly int lit = Layers.Number("TutorialObject"), ground = Layers.Number("Ground");

    readonly InGameUI hud;
    readonly SceneObject eye = TutorialView.TutorialCamera().Place(), veil = TutorialView.WorldDimmed().Place();
    readonly Widget talk;
    readonly List<(SceneObject Thing, int Layer, Canvas? Canvas)> lifted = [];

    /// <param name="talk">Lies over everything.</param>
    public Spotlight(InGameUI hud, Widget talk)
    {
        (this.hud, this.talk) = (hud, talk);
        talk.Place();
        hud.LieBehind(Env.Current!.MainCamera);
        TouchManager.Inst.SetLayerMask(eye.Get<Camera>(), lit, ground);
        foreach (var part in (SceneObject[])[veil, talk])
        {
            part.Get<CanvasGroup>()!.Alpha = 0;
            part.Get<CanvasGroup>()!.FadeTo(1, FadeSeconds).Ease(Ease.OutQuad);
        }
    }

    /// <summary>A toy is seen by the second camera; a part of the interface gets a canvas above the veil.</summary>
    public void Lift(SceneObject thing)
    {
        Canvas? canvas = null;
        if (thing is Widget) thing.Add(canvas = new Canvas { Order = TutorialView.VeilOrder + 1 });
        lifted.Add((thing, thing.Layer, canvas));
        thing.SetLayerOfBranch(lit);
    }

    public async Task GoOut(CancellationToken life)
    {
        _ = talk.Get<CanvasGroup>()!.FadeTo(0, FadeSeconds).Ease(Ease.InQuad);
        await veil.Get<CanvasGroup>()!.FadeTo(0, FadeSeconds).Ease(Ease.InQuad).Until(life);
    }

    /// <summary>Goes out while a layer that darkens the stage as much comes in. All the while the two together are as dark as one.</summary>
    public async Task GiveWayTo(CanvasGroup next, CancellationToken life)
    {
        float darkness = Lights.VeilColour.Alpha / 255f;
        _ = talk.Get<CanvasGroup>()!.FadeTo(0, FadeSeconds).Ease(Ease.InQuad);
        var own = veil.Get<CanvasGroup>()!;
        await Tween.Value(own, () => next.Alpha, Share, 1, FadeSeconds).Until(life);
        Dispose();

        void Share(float alpha) => (next.Alpha, own.Alpha) = (alpha, (1 - alpha) / (1 - darkness * alpha));
    }

    public void Dispose()
    {
        if (!eye) return;
        foreach (var (thing, layer, canvas) in lifted)
        {
            if (!thing) continue;
            thing.SetLayerOfBranch(layer);
            canvas?.Destroy();
        }
        foreach (var part in (SceneObject[])[talk, veil, eye]) part.DestroyNow();
        if (hud) hud.LieInFront();
        if (TouchManager.IsInstantiated) TouchManager.Inst.SetDefaultLayerMask();
    }
}
