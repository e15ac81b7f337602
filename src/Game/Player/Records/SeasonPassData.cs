using MessagePack;

namespace Vov;

/// <summary>A level of the season pass, on the free or on the premium track.</summary>
[MessagePackObject(AllowPrivate = true)]
public sealed partial class SeasonPassData : LadderReward
{
    [IgnoreMember] public override bool CanReward => IsOwed(PDManager.Data.SeasonPass.Point);
    /// <summary>Whether the lobby's button may offer the reward: it may have shown more points than the pass.</summary>
    [IgnoreMember] public bool CanIconReward => IsOwed(PDManager.Data.SeasonPass.IconPoint);

    private protected override void Save() => PDManager.RequestSave(eUserData.SeasonPass);
}
