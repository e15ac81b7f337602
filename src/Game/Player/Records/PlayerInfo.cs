using Brasswick.gRPC;
using Design.Rules;
using Engine;
using KR315.gRPC.Velmo;
using MessagePack;
using Radu.Velmo.V1;
using Zanth.Module;

namespace Vov;

/// <summary>Who the player is, and what is counted over a lifetime.</summary>
[MessagePackObject(AllowPrivate = true)]
public sealed partial class PlayerInfo : IPlayerDataBase
{
    const int FirstAvatar = 1001, FirstFrame = 2001;
    const int Day = GameTime.SecondsPerDay;

    /// <summary>After so many seconds without an advert the count towards the next one starts anew.</summary>
    const int AdvertPause = 1800;

    [Key("_nickName")] string? NickName { get; set; }
    [Key("_leftCountList")] public List<LeftCountInfo> LeftCountList { get; private set; } = [];
    [Key("_avatarId")] public int AvatarId { get; private set; }
    [Key("_frameId")] public int FrameId { get; private set; }
    [Key("_lastUploadProfilePictureTimeSec")] public long LastUploadProfilePictureTimeSec { get; private set; }
    /// <summary>The server knows the avatar and the frame.</summary>
    [Key("_isUploadProfileIdx")] bool IsUploadProfileIdx { get; set; }
    [Key("_isUploadProfilePicture")] public bool IsUploadProfilePicture { get; private set; }
    [Key("_adStagePlayCount")] public int AdStagePlayCount { get; private set; }
    [Key("_adWatchCount")] public int AdWatchCount { get; private set; }
    [Key("_lastAdTimeSec")] public long LastAdTimeSec { get; private set; }
    [Key("_isShowAdChoice")] public bool IsShowAdChoice { get; private set; }
    [Key("_lastLoginTimeSec")] public long LastLoginTimeSec { get; private set; }
    [Key("_lastWeeklyResetTimeSec")] public long LastWeeklyResetTimeSec { get; private set; }
    [Key("_lastMonthlyResetTimeSec")] public long LastMonthlyResetTimeSec { get; private set; }
    [Key("_totalPlaySec")] public long TotalPlaySec { get; private set; }
    [Key("_lastSessionSec")] long LastSessionSec { get; set; }
    [Key("_lastLogInAppEventSendTimeSec")] public long LastLogInAppEventSendTimeSec { get; private set; }
    [Key("_totalSessionCount")] public int TotalSessionCount { get; private set; }
    [Key("_dailyVisitCount")] public int DailyVisitCount { get; private set; }
    [Key("_extraTryCount")] public int ExtraTryCount { get; private set; }
    [Key("_isShowReview")] public bool IsShowReview { get; private set; }
    [Key("_isAdRemoved")] public bool IsAdRemoved { get; private set; }
    [Key("_isFacebookLike")] public bool IsFacebookLike { get; private set; }
    [Key("_isInstagramFollow")] public bool IsInstagramFollow { get; private set; }
    [Key("_isNotFirstSession")] bool IsNotFirstSession { get; set; }
    [Key("_isSendD0")] bool IsSendD0 { get; set; }
    [Key("_isSendD1")] bool IsSendD1 { get; set; }
    [Key("_isSendD2")] bool IsSendD2 { get; set; }
    [Key("_appFirstDay")] public long AppFirstDay { get; private set; }
    [Key("_firstTryWins")] public int FirstTryWins { get; private set; }
    [Key("_maxWinStreak")] public int MaxWinStreak { get; private set; }
    [Key("_winStreak")] int WinStreak { get; set; }
    [Key("_competitionWinCount")] public int CompetitionWinCount { get; private set; }
    [Key("_levelBoxCount")] public int LevelBoxCount { get; private set; }
    [Key("_levelBoxStep")] int StoredLevelBoxStep { get; set; }
    [Key("_heartGiveCount")] public int HeartGiveCount { get; private set; }

    /// <summary>Steps count from 1.</summary>
    [IgnoreMember] public int LevelBoxStep => StoredLevelBoxStep == 0 ? 1 : StoredLevelBoxStep;

    /// <summary>The name, the avatar or the frame is another one.</summary>
    [IgnoreMember] public Relay OnProfileChanged { get; } = new();

    static long Now => TimeSystem.Inst.CurrentUnixTimestamp;

    public void CreateData() => AppFirstDay = Now;

    public void InitData()
    {
        if (AvatarId == 0) AvatarId = FirstAvatar;
        if (FrameId == 0) FrameId = FirstFrame;
        // The picture of the social network goes with the sign-in.
        if (AvatarId == Facade.FACEBOOK_PROFILE_AVATAR_ID && !GrpcManager.Instance.Auth.IsLoggedIn(AuthPlatform.Facebook)) AvatarId = FirstAvatar;
        Facade.FirstSessionSec = LastSessionSec;
        if (AppFirstDay == 0) AppFirstDay = Now;

        // The limits of week and month would else last until the year that a wrong clock has shown.
        var now = TimeSystem.Inst.CurrentUnixTimestampUtc10;
        if (GameTime.IsAhead(LastWeeklyResetTimeSec, now)) SetLastWeeklyResetTimeSec(now);
        if (GameTime.IsAhead(LastMonthlyResetTimeSec, now)) SetLastMonthlyResetTimeSec(now);
    }

    // ---- profile ------------------------------------------------------------------------------------------------------

    /// <summary>The chosen name, or the one that everybody starts with.</summary>
    public string GetNickName() => string.IsNullOrEmpty(NickName) ? $"Player_{GrpcManager.Uid}" : NickName;

    public string? GetRawNickName() => NickName;

    public void SetNickName(string nickName)
    {
        NickName = nickName;
        Save();
        OnProfileChanged.Dispatch();
    }

    public void SetAvatarId(int avatarId)
    {
        (AvatarId, IsUploadProfileIdx) = (avatarId, false);
        Save();
        OnProfileChanged.Dispatch();
    }

    public void SetFrameId(int frameId)
    {
        (FrameId, IsUploadProfileIdx) = (frameId, false);
        Save();
        OnProfileChanged.Dispatch();
    }

    /// <summary>Tells the server the avatar and the frame when it does not know them. What fails is tried again with the next change or start.</summary>
    public async Task SyncServerProfileIdx()
    {
        if (IsUploadProfileIdx || GrpcManager.Instance.IsShutdown || !NetworkUtility.IsConnected()) return;
        await Wait.While(() => GrpcManager.Instance.IsFakeSession && PDManager.Data.Info == this);
        if (PDManager.Data.Info != this) return; // the game has started anew
        var (avatar, frame) = (AvatarId, FrameId);
        var response = await GrpcManager.Instance.CustomUserProfile.SetAsync(new() { ProfileIndex = (uint)avatar, FrameIndex = (uint)frame });
        if (response.IsError || (avatar, frame) != (AvatarId, FrameId)) return;
        IsUploadProfileIdx = true;
        Save();
        PDManager.SaveImmediately();
    }

    /// <summary>The own picture has been uploaded, at this time of the game day's clock.</summary>
    public void EnableUploadProfilePicture(long lastUploadProfilePictureTimeSec)
    {
        (IsUploadProfilePicture, LastUploadProfilePictureTimeSec) = (true, lastUploadProfilePictureTimeSec);
        Save();
    }

    public void DisableUploadProfilePicture() { IsUploadProfilePicture = false; Save(); }

    // ---- stages and events --------------------------------------------------------------------------------------------

    public void AddWinStreak()
    {
        WinStreak++;
        MaxWinStreak = Math.Max(MaxWinStreak, WinStreak);
        Save();
    }

    public void ResetWinStreak() { WinStreak = 0; Save(); }
    public void AddFirstTryWins() { FirstTryWins++; Save(); }
    public void AddExtraTryCount() { ExtraTryCount++; Save(); }
    public void AddCompetitionWinCount() { CompetitionWinCount++; Save(); }
    public void AddHeartGiveCount() { HeartGiveCount++; Save(); }
    public void AddLevelBoxCount(int count) { LevelBoxCount += count; Save(); }
    public void SetLevelBoxStep(int step) { StoredLevelBoxStep = step; Save(); }

    // ---- adverts ------------------------------------------------------------------------------------------------------

    public void AddAdStagePlayCount() { AdStagePlayCount++; Save(); }
    public void AddAdWatchCount() { AdWatchCount++; Save(); }

    /// <summary>An advert has been closed: the way to the next one starts.</summary>
    public void ResetAdData() { (AdStagePlayCount, LastAdTimeSec) = (0, Now); Save(); }

    /// <summary>Whoever comes back after a while is not met by an advert.</summary>
    public void ResetFirstSessionAdData()
    {
        if (LastAdTimeSec != 0 && Now - LastAdTimeSec >= AdvertPause) ResetAdData();
    }

    public void SetAdRemoved() { IsAdRemoved = true; Save(); }
    public void SetIsShowAdChoice() { IsShowAdChoice = true; Save(); }

    // ---- days and starts ----------------------------------------------------------------------------------------------

    /// <summary>One more second has been played.</summary>
    public void AddTotalPlaySec()
    {
        TotalPlaySec++;
        LastSessionSec = Now;
        Save();
    }

    public void AddTotalSessionCount() { TotalSessionCount++; Save(); }
    public void AddDailyVisitCount() { DailyVisitCount++; Save(); }
    public void SetLastLoginTimeSec(long lastLoginTimeSec) { LastLoginTimeSec = lastLoginTimeSec; Save(); }

    public void SetLastWeeklyResetTimeSec(long lastWeeklyResetTimeSec)
    {
        LastWeeklyResetTimeSec = lastWeeklyResetTimeSec;
        Save();
    }

    public void SetLastMonthlyResetTimeSec(long lastMonthlyResetTimeSec)
    {
        LastMonthlyResetTimeSec = lastMonthlyResetTimeSec;
        Save();
    }

    /// <summary>The login has been reported for this game day.</summary>
    public void SetLastLogInAppEventSendTimeSec()
    {
        LastLogInAppEventSendTimeSec = TimeSystem.Inst.CurrentUnixTimestampUtc10;
        Save();
    }

    /// <summary>Reports that the player has come back on one of the first days, each of them once. The first start itself is no return.</summary>
    public void CheckSendRetentionEvent()
    {
        if (!IsNotFirstSession)
        {
            IsNotFirstSession = true;
            Save();
            return;
        }
        switch (Now - AppFirstDay)
        {
            case <= Day when !IsSendD0: IsSendD0 = true; Report(0); break;
            case > Day and <= 2 * Day when !IsSendD1: IsSendD1 = true; Report(1); break;
            case > 2 * Day and <= 3 * Day when !IsSendD2: IsSendD2 = true; Report(2); break;
        }

        static void Report(int day)
        {
            Save();
            AppsflyerManager.SendRetentionEvent(day);
        }
    }

    // ---- what has been asked or visited -------------------------------------------------------------------------------

    public void SetIsShowReview() { IsShowReview = true; Save(); }
    public void SetIsFacebookLike() { IsFacebookLike = true; SaveVisit(); }
    public void SetIsInstagramFollow() { IsInstagramFollow = true; SaveVisit(); }

    public LeftCountInfo? GetLeftCount(eLeftCountType type) => LeftCountList.Find(left => left.CountType == type);

    public void ResetLeftCount() => LeftCountList.ForEach(left => left.Reset());

    static void SaveVisit()
    {
        Save();
        RedDotManager.Inst.AddRequest(eRedDotFlag.LIKE_FOLLOW);
    }

    static void Save() => PDManager.RequestSave(eUserData.Info);
}
