using Vov;

/// <summary>The player, who moves with every stage won and always looks as he does now.</summary>
public sealed class ZazuzOzudProgressTrackerPlayer : ZazuzOzudProgressTracker
{
    public required PlayerRace PlayerRaceData { get; init; }

    public override RaceProfileInfo ProfileData => new()
    {
        ProfileId = Info.AvatarId,
        FrameId = Info.FrameId,
        NickName = Info.GetNickName(),
        SourceId = FacebookPictureManager.Inst.MySourceId,
    };

    static PlayerInfo Info => PDManager.Data.Info;
}
