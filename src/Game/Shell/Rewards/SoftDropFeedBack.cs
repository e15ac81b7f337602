using System.Numerics;
using Content.Interface;
using Engine;

/// <summary>A reward that shows itself for a moment where it was won.</summary>
public sealed class SoftDropFeedBack : Component
{
    /// <summary>How long it can be looked at, in seconds.</summary>
    public const float Seen = 1.4f;

    const float Size = 200, Length = 2, Smaller = .8f, Step = .2f;

    RewardCell cellItem = null!;

    [Template("UI/SoftDropFeedBack")]
    static SceneObject Build()
    {
        var drop = new SoftDropFeedBack { cellItem = new(At.Centre(Size, Size), isBare: true) { Name = "Cell" } };
        var rise = new Clip("Drop", Length)
        {
            Track.Scale("Cell", (0, 0), (.2f, 1.15f), (.3f, 1), (Seen, 1), (1.7f, 0)),
            Track.Move("Cell", (0, default), (.3f, new(0, 90, 0)), (Seen, new(0, 120, 0)), (1.7f, new(0, 160, 0))),
        };
        return new Widget(At.Centre(0, 0), nameof(SoftDropFeedBack)) { new Animator(new AnimatorController(rise)) { IsReal = true }, drop, drop.cellItem };
    }

    /// <summary>One after the other, the rewards rise from where they were won.</summary>
    public static async Task Show(RewardBundle rewards, Vector3 from, CancellationToken life)
    {
        foreach (var reward in rewards.rewards)
        {
            if (UIFxManager.Spawn(ePoolUi.SoftDropFeedBack, Length) is not { } drop) return;
            drop.Position = from;
            drop.Object.Get<SoftDropFeedBack>()!.SetData(reward, Smaller);
            await Wait.Seconds(Step, life);
        }
    }

    /// <summary>Whoever spawns it takes it back after two seconds.</summary>
    public void SetData(RewardData rewardData, float scale)
    {
        Transform.LocalScale = new(scale);
        cellItem.SetData(rewardData);
        Get<Animator>()!.Play("Drop");
    }
}
