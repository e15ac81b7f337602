using Engine;

namespace Dunnick.InGame.Slot;

/// <summary>One place of the rack.</summary>
public sealed class InGameSlot : Component
{
    public required Animator slotAnimator { private get; init; }
    public required Animator warningAnimator { private get; init; }

    /// <summary>Seen under a toy that lies in the slot.</summary>
    public required SceneObject shadow { private get; init; }

    /// <summary>Dust that a landing toy raises.</summary>
    public required ParticleSystem arrivalEffect { private get; init; }

    /// <summary>Where toys fly to.</summary>
    public required Transform TargetTransform { get; init; }

    /// <summary>What toys hang on once they have arrived.</summary>
    public required Transform PropRootTransform { get; init; }

    public void PlayArrivalAnimation()
    {
        slotAnimator.Play("Block_Pick");
        arrivalEffect.Restart();
    }

    public void PlayWeakArrivalAnimation() => slotAnimator.Play("Block_Pick_Simple");
    public void PlayIdleAnimation() => slotAnimator.Play("Block_Pick_Idle");
    public void PlayMergeAnimation() => slotAnimator.Play("Block_Pick_Match");

    public void PlayWarningAnimation(bool isWarn)
    {
        string state = isWarn ? "Loop" : "Idle";
        if (warningAnimator.State != state) warningAnimator.Play(state);
    }

    public void PlayFullAnimation()
    {
        slotAnimator.Play("Block_Pick_Full");
        warningAnimator.Play("Full");
    }

    /// <summary>What a booster has taken away hangs on in its slot, unseen.</summary>
    protected override void OnUpdate()
    {
        bool isTaken = false;
        for (int i = 0; i < PropRootTransform.Children.Count; i++) isTaken |= PropRootTransform.Children[i].Object.Active;
        shadow.Active = isTaken;
    }
}
