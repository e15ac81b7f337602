using Content.Effects;
using Content.Interface;
using Engine;
using Zanth.Module;

/// <summary>What rewards fly to.</summary>
static class RewardGoal
{
    /// <summary>Lets rewards find it.</summary>
    public static T MarkAsGoal<T>(this T goal, eObjectRefType tag, Effect? glints = null) where T : Widget =>
        goal.WithGlints(glints).With(new ObjectReference(tag));

    /// <summary>It glints when they arrive.</summary>
    public static T WithGlints<T>(this T goal, Effect? glints = null) where T : Widget
    {
        var shown = (glints ?? InterfaceEffects.PlayerCommon).OnCanvas(At.Fill()).With(new FXPlayerCommon());
        shown.Active = false;
        goal.Add(shown);
        return goal;
    }
}
