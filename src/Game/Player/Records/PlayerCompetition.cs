using Design.Rules;
using MessagePack;
using Zanth.Module;

namespace Vov;

/// <summary>The player's competition: who drops out when, and whether it is won.</summary>
[MessagePackObject(AllowPrivate = true)]
public sealed partial class PlayerCompetition : IPlayerDataBase
{
    [Key("_startedAt")] public int StartedAt { get; private set; }
    [Key("_failedAt")] public int FailedAt { get; private set; }
    /// <summary>How many players are left after each win.</summary>
    [Key("_opponentCountPerStage")] public List<int> OpponentCountPerStage { get; private set; } = [];
    [Key("_profileSeed")] public int ProfileSeed { get; private set; }
    [Key("_frameSeed")] public int FrameSeed { get; private set; }
    [Key("_isInProgress")] public bool IsInProgress { get; private set; }
    [Key("_isShowIntro")] public bool IsShowIntro { get; private set; }
    [Key("_profileSourceIds")] public List<string> ProfileSourceIds { get; private set; } = [];
    [Key("_isCleared")] public bool IsCleared { get; private set; }

    [IgnoreMember] public bool CanReward => !IsCleared && GetClearCount() >= WinsNeeded;

    static int WinsNeeded => (int)SpecCall.Option(eOption.COMPETITION_WIN_AMOUNT_FOR_COMPLETE);

    /// <summary>A run from a year that a wrong clock has shown would bar the next one until then.</summary>
    public void InitData()
    {
        var now = TimeSystem.Inst.CurrentUnixTimestamp;
        if (!GameTime.IsAhead(StartedAt, now) && !GameTime.IsAhead(FailedAt, now)) return;
        (StartedAt, FailedAt) = ((int)GameTime.Stored(StartedAt, (uint)now), (int)GameTime.Stored(FailedAt, (uint)now));
        Save();
    }

    /// <summary>Whether the server's notes are about this run. Times are no sign of that: a wrong clock's are put right on each side by itself.</summary>
    public bool Is(CompetitionRecord run) => (int)run.ProfileSeed.ElementAtOrDefault(0) == ProfileSeed;

    /// <summary>Takes over the competition that the server has drawn up.</summary>
    public void SetStart(CompetitionRecord run)
    {
        (StartedAt, FailedAt, IsInProgress) = ((int)run.StartedAt, (int)run.FailedAt, run.IsInProgress);
        OpponentCountPerStage = [.. run.OpponentCountPerStage.Select(count => (int)count)];
        (ProfileSeed, FrameSeed) = ((int)run.ProfileSeed.ElementAtOrDefault(0), (int)run.ProfileSeed.ElementAtOrDefault(1));
        ProfileSourceIds = [.. run.ProfileSources.Select(profile => profile.SourceId)];
        Save();
    }

    public void SetFail(CompetitionRecord run)
    {
        (IsInProgress, IsShowIntro, FailedAt) = (false, false, (int)run.FailedAt);
        Save();
    }

    public void SetClear() { (IsCleared, IsInProgress) = (true, false); Save(); }
    public void SetShowIntro() { IsShowIntro = true; Save(); }

    public void Reset()
    {
        (StartedAt, FailedAt, ProfileSeed, FrameSeed) = (0, 0, 0, 0);
        (IsInProgress, IsShowIntro, IsCleared) = (false, false, false);
        (OpponentCountPerStage, ProfileSourceIds) = ([], []);
        Save();
    }

    /// <summary>Wins so far. The inventory counts them.</summary>
    public int GetClearCount() =>
        IsCleared ? WinsNeeded : (int)Math.Min(ItemSystem.GetAmount(eItem.INDIVIDUAL_COMPETITION_INFO), WinsNeeded);

    static void Save() => PDManager.RequestSave(eUserData.Competition);
}
