namespace Engine;

/// <summary>Fades a branch as a whole, or takes it out of reach of the fingers.</summary>
public sealed class CanvasGroup : Component
{
    double? firstAttempt;

    public float Alpha { get; set; } = 1;

    /// <summary>When false, controls in the branch answer no touches, though they still lie in their way.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>When false, touches pass through the branch.</summary>
    public bool BlocksTouches { get; set; } = true;

    /// <summary>
    /// The branch is seen for the first time when all pictures in it have been painted, or when that takes too long. A popup would else come in pieces.
    /// Then those are painted that it still hides: an open chest is there when the shut one goes.
    /// </summary>
    public bool ComesWhole { get; set; }

    /// <summary>Seconds that it may take to come whole.</summary>
    public double Patience { get; init; } = .5;

    /// <summary>Told after each unseen attempt to draw a branch that comes whole. Answers whether it may be seen now.</summary>
    internal bool Attempt(bool isPainted)
    {
        firstAttempt ??= Time.Real;
        ComesWhole = !isPainted && Time.Real - firstAttempt < Patience;
        if (ComesWhole) return false;
        foreach (var image in Object.GetAllBelow<Image>(includeInactive: true)) image.Prepare();
        return true;
    }

    /// <summary>What all groups from this object upwards leave of its opacity.</summary>
    internal static float OpacityOf(SceneObject? branch)
    {
        float opacity = 1;
        for (; branch != null; branch = branch.Parent)
            if (branch.Get<CanvasGroup>() is { IsRunning: true } group) opacity *= group.Alpha;
        return opacity;
    }

    public Tween FadeTo(float alpha, float seconds) => Tween.Value(this, () => Alpha, a => Alpha = a, alpha, seconds);
}
