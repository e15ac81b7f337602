using Design.Rules;
using Engine;
using MessagePack;
using Zanth.Module;
using Zanth.Utils;

namespace Vov;

/// <summary>When the player took the last daily gift.</summary>
[MessagePackObject(AllowPrivate = true)]
public sealed partial class PlayerAttendance : IPlayerDataBase
{
    /// <summary>On the clock of the game day; 0: never.</summary>
    [Key("_rewardedAt")] public uint RewardedAt { get; private set; }

    [IgnoreMember] public Relay OnRewarded { get; } = new();

    public void InitData()
    {
        var now = TimeSystem.Inst.CurrentUnixTimestampUtc10;
        if (GameTime.IsAhead(RewardedAt, now)) SetRewardedAt((uint)now);
    }

    public void SetRewardedAt(uint rewardedAt)
    {
        RewardedAt = rewardedAt;
        PDManager.RequestSave(eUserData.Attendance);
        OnRewarded.Dispatch();
    }

    /// <summary>One gift each game day.</summary>
    public bool CanReward() => RewardedAt == 0 || RewardedAt < TimeSystem.Inst.TodayUtc10.ToUnixTimestamp();
}
