using Content.Effects;
using Dunnick.InGame.Prop;
using Engine;

namespace Dunnick.InGame;

/// <summary>Lets three props stand out that are worth taking, whenever the hint timer asks for it.</summary>
sealed class HintShow(InGameContext stage)
{
    const float Fade = .25f, UsualSize = 2.6f;

    readonly List<SceneObject> glows = [];
    List<InGameNormalProp>? hintTargets;

    /// <summary>False when the rack has nothing to suggest.</summary>
    public bool Start()
    {
        hintTargets = stage.SlotController.GetHintableProps();
        if (hintTargets is not { Count: > 0 }) return false;
        foreach (var prop in hintTargets)
        {
            prop.FadeInOutline(Fade);
            // Beside the prop, not on it: it may lie on its head.
            var glow = StageEffects.Hint.InWorld();
            glow.Transform.LocalPosition = prop.Transform.Position;
            glow.Transform.LocalScale = new(prop.propRenderer.Bounds.Size.Length() / UsualSize);
            glows.Add(glow.Place(stage.StageRoot.Object));
        }
        return true;
    }

    public void End()
    {
        if (hintTargets == null) return;
        foreach (var prop in hintTargets) prop.FadeOutOutline(Fade);
        foreach (var glow in glows) Content.Effects.Effect.LetGo(glow);
        glows.Clear();
        hintTargets = null;
    }
}
