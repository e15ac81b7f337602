using Content.Effects;
using Content.Props;
using Dunnick.Common;
using Dunnick.InGame.Prop;
using Dunnick.Pool;
using Engine;

namespace Dunnick.InGame.Effect;

/// <summary>Brings three props together and lets them burst. Its animation says when they have merged and when all is over.</summary>
public sealed class InGamePropMerger : Component
{
    InGameNormalProp[] props = [];
    bool isAnimationRunning;

    public required Animator mergerAnimation { private get; init; }

    /// <summary>Left, centre and right.</summary>
    public required Transform[] mergeObjRoots { private get; init; }

    /// <summary>Ends at the moment of the merge, while the burst still plays.</summary>
    public async Task PlayMergerAnimation(InGameNormalProp[] mergedProps, CancellationToken life = default)
    {
        props = mergedProps;
        for (int i = 0; i < props.Length; i++)
        {
            props[i].Transform.SetParent(mergeObjRoots[i]);
            props[i].Transform.LocalPosition = default;
        }
        isAnimationRunning = true;
        mergerAnimation.Play("TripleMatch");
        await Wait.While(() => isAnimationRunning, life);
    }

    /// <summary>Called by the animation.</summary>
    internal void OnMergeAnimation()
    {
        HapticPatternsHelper.PlayHardHaptic();
        StageEffects.Merge(PropCatalogue.Get((int)props[0].PropType).Colour).Play(Transform.Position, Transform.Scale.X, InGameManager.Inst.Context.StageRoot.Object);
        isAnimationRunning = false;
    }

    /// <summary>Called by the animation.</summary>
    internal void OnMergerAnimationCompleteCallback()
    {
        foreach (var prop in props)
        {
            if (!prop) continue;
            prop.Object.Active = false;
            prop.Transform.SetParent(null);
        }
        props = [];
        GameObjectPoolManager.GetPool<InGamePropMerger>(GameObjectPoolType.InGamePropMerger).Return(this);
    }
}
