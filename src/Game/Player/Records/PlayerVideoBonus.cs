using MessagePack;
using Zanth.Module;

namespace Vov;

/// <summary>The day's row of adverts that each pay more than the last.</summary>
[MessagePackObject(AllowPrivate = true)]
public sealed partial class PlayerVideoBonus : IPlayerDataBase
{
    /// <summary>After this moment the next advert can be watched.</summary>
    [Key("_rewardedTime")] public long RewardedTime { get; private set; }
    /// <summary>Rewards taken today.</summary>
    [Key("_rewardStatc")] public int RewardStatc { get; private set; }
    [Key("_isFnished")] public bool IsFnished { get; private set; }

    [IgnoreMember] public string NextADTime => (RewardedTime - Now).ToLeftTimeStringCommon();
    [IgnoreMember] public string NextADTimeNarrow => TimeSpan.FromSeconds(RewardedTime - Now).ToLeftTimeStringNarrow();

    static long Now => TimeSystem.Inst.CurrentUnixTimestamp;

    public bool CanReward() => !IsFnished && RewardedTime < Now;

    /// <summary>A reward has been taken: the next one has to wait, or there is none today.</summary>
    public void SetRewardedTime()
    {
        var steps = Facade.Spec.TVideoBonusAD.All;
        RewardStatc++;
        if (steps.Count <= RewardStatc) IsFnished = true;
        else RewardedTime = Now + (steps.FirstOrDefault(row => row.step == RewardStatc)?.tim_sec ?? 0);
        Save();
    }

    /// <summary>The player has bought the rest of the row.</summary>
    public void SetFnished() { (IsFnished, RewardStatc) = (true, Facade.Spec.TVideoBonusAD.All.Count); Save(); }
    public void ResetAll() { (RewardedTime, RewardStatc, IsFnished) = (0, 0, false); Save(); }

    static void Save()
    {
        PDManager.RequestSave(eUserData.VideoBonus);
        PDManager.SaveImmediately();
    }
}
