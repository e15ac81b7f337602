using System.Numerics;
using Dunnick.InGame.Prop;
using Engine;

namespace Dunnick.InGame.Effects;

/// <summary>Sends a rocket to each of its targets, one shortly after another, and tidies up when all have hit.</summary>
public sealed class RocketLauncher : IDisposable
{
    readonly RocketLauncherSO settings;
    readonly RocketCurveMover[] rockets;
    readonly CancellationToken stageLife;

    RocketLauncher(int targetCount, RocketType type, InGameContext stage)
    {
        settings = Assets.Get<RocketLauncherSO>(type == RocketType.Ad ? "Data/AdRocketLauncherData.asset" : "Data/RocketLauncherData.asset")!;
        stageLife = stage.StageLife;
        rockets = [.. Enumerable.Range(0, targetCount).Select(_ =>
        {
            var rocket = Assets.Instantiate(settings.rocketRef, stage.StageRoot.Object)!;
            rocket.Active = false;
            return rocket.Get<RocketCurveMover>()!;
        })];
    }

    public static RocketLauncher Create(int targetCount, RocketType type, InGameContext stage) => new(targetCount, type, stage);

    public void SetTargets(List<InGameNormalProp> targets)
    {
        foreach (var (rocket, target) in rockets.Zip(targets)) rocket.SetTarget(target);
    }

    public void LaunchStart(Transform launchPoint) => Launch(launchPoint.Position, launchPoint.Rotation).RunAlone();

    async Task Launch(Vector3 position, Quaternion rotation)
    {
        var flights = new List<Task>();
        foreach (var rocket in rockets)
        {
            rocket.Transform.SetPose(position, rotation);
            rocket.Object.Active = true;
            flights.Add(rocket.Launch(stageLife));
            await Wait.Seconds(settings.launchInterval, stageLife);
        }
        await Task.WhenAll(flights);
        Dispose();
    }

    public void Dispose()
    {
        foreach (var rocket in rockets) rocket.Object.Destroy();
    }
}
