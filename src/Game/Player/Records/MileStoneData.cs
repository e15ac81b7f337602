using MessagePack;

namespace Vov;

/// <summary>A level of the ticket event.</summary>
[MessagePackObject(AllowPrivate = true)]
public sealed partial class MileStoneData : LadderReward
{
    [IgnoreMember] public override bool CanReward => IsOwed(PDManager.Data.MileStone.Point);

    private protected override void Save() => PDManager.RequestSave(eUserData.MileStone);
}
