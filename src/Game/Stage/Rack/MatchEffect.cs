using Engine;

namespace Dunnick.InGame.Effect;

/// <summary>Three toys slide together, swell and burst.</summary>
static class MatchEffect
{
    const float Reach = StageLayout.SlotStep, Merged = .25f, Over = .55f;

    [Template("VFX/Prefabs/Fx_Match")]
    static SceneObject Build()
    {
        SceneObject left = new("Left"), centre = new("Centre"), right = new("Right");
        var animator = new Animator(new AnimatorController(new Clip("Rest", 0), new Clip("TripleMatch", Over)
        {
            Track.Move("Left", (0, new(-Reach, 0, 0)), (.1f, new(-Reach * 1.12f, .3f, 0)), (Merged, default)),
            Track.Move("Centre", (0, default), (.12f, new(0, .5f, 0)), (Merged, default)),
            Track.Move("Right", (0, new(Reach, 0, 0)), (.1f, new(Reach * 1.12f, .3f, 0)), (Merged, default)),
            Swell("Left"), Swell("Centre"), Swell("Right"),
            new ClipEvent(Merged, "OnMergeAnimation"),
            new ClipEvent(Over, "OnMergerAnimationCompleteCallback"),
        }));
        return new SceneObject("Fx_Match")
        {
            animator, left, centre, right,
            new InGamePropMerger { mergerAnimation = animator, mergeObjRoots = [left.Transform, centre.Transform, right.Transform] },
        };
    }

    static Track Swell(string path) => Track.Scale(path, (0, 1), (Merged, 1), (Merged + .08f, 1.25f), (Merged + .16f, 0), (Over, 0));
}
