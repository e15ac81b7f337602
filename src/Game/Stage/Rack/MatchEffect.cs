using Engine;

namespace Dunnick.InGame.Effect;

/// <summary>Three toys slide together, swell and burst.</summary>
static class MatchEffect
{
    const float Reach = StageLayout.SlotStep, Met = .16f, Merged = .25f, Gone = .36f, Over = .55f;

    [Template("VFX/Prefabs/Fx_Match")]
    static SceneObject Build()
    {
        SceneObject left = new("Left"), centre = new("Centre"), right = new("Right");
        var animator = new Animator(new AnimatorController(new Clip("Rest", 0), new Clip("TripleMatch", Over)
        {
            Slide("Left", -Reach), Slide("Right", Reach), Swell("Left"), Swell("Centre"), Swell("Right"),
            ClipEvent.Call<InGamePropMerger>(Merged, merger => merger.OnMergeAnimation()),
            ClipEvent.Call<InGamePropMerger>(Over, merger => merger.OnMergerAnimationCompleteCallback()),
        }));
        return new SceneObject("Fx_Match")
        {
            animator, left, centre, right,
            new InGamePropMerger { mergerAnimation = animator, mergeObjRoots = [left.Transform, centre.Transform, right.Transform] },
        };
    }

    static Track Slide(string path, float from) => Track.Move(path, (0, new(from, 0, 0)), (Met, default));
    static Track Swell(string path) => Track.Scale(path, (0, 1), (Met, 1), (Merged, 1.2f), (Gone, 0), (Over, 0));
}
