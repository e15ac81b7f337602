using MessagePack;

namespace Vov;

/// <summary>A level of the jetpack event.</summary>
[MessagePackObject(AllowPrivate = true)]
public sealed partial class JetpackData : LadderReward
{
    /// <summary>Points between the level before and this one.</summary>
    [IgnoreMember] public int NeedPoint { get; internal set; }

    [IgnoreMember] public override bool CanReward => IsOwed(PDManager.Data.Jetpack.Point);

    private protected override void Save() => PDManager.RequestSave(eUserData.Jetpack);
}
