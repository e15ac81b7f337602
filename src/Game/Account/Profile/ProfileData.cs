using System.Globalization;
using Vov;
using Zanth.Utils;

/// <summary>What the player's card tells, as it was when this was made.</summary>
public sealed class ProfileData
{
    static PlayerInfo Info => PDManager.Data.Info;

    public int AvatarId { get; } = Info.AvatarId;
    public int FrameId { get; } = Info.FrameId;
    public string NickName { get; } = Info.GetNickName();

    /// <summary>Month and year of the first day.</summary>
    public string AppFirstDay { get; } = Info.AppFirstDay.ToDate().ToString("MM/yyyy", CultureInfo.InvariantCulture);

    /// <summary>The level that the player has come to.</summary>
    public int Level { get; } = PDManager.Data.Stage.NextStage;

    public int FirstTryWins { get; } = Info.FirstTryWins;
    public int MaxWinStreak { get; } = Info.MaxWinStreak;
    public int LogisticsWinCount { get; } = Info.CompetitionWinCount;
}
