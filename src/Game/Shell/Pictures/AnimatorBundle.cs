using Engine;

/// <summary>Kinds of movements that belong to pictures.</summary>
public enum eAnimatorBundle { NONE, ITEM }

/// <summary>The movements of one kind, by the names of the pictures that they belong to.</summary>
public sealed class AnimatorBundle(eAnimatorBundle bundleType, IReadOnlyDictionary<string, AnimatorController> listAnimator)
{
    public eAnimatorBundle BundleType => bundleType;

    public AnimatorController? GetAnimator(string name) => listAnimator.GetValueOrDefault(name);
    public bool HasAnimator(string name) => listAnimator.ContainsKey(name);
}
