/*
 * Once launched, takes its targets from the stage context and hands them to a rocket launcher that
 * starts from the prop's own place.
 */
using Dunnick.InGame.Effects;

namespace Dunnick.InGame.Prop;

/// <summary>A rocket in the heap: it takes three toys alike away.</summary>
public sealed class InGameRocketProp(PropParts parts) : InGameBoosterProp(parts)
{
    public RocketType rocketType { private get; init; }
    public int targetGroupCount { private get; init; } = 1;

    protected override void Launch()
    {
        var targets = _context.GetAbleToTargetProps(targetGroupCount);
        // Made for the targets really found, not for targetGroupCount.
        var rocketLauncher = RocketLauncher.Create(targets.Count, rocketType, _context);
        rocketLauncher.SetTargets(targets);
        rocketLauncher.LaunchStart(Transform);
    }
}
