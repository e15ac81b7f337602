using ZazuzOzud;

public sealed partial class BunnyBottomTrack
{
    /// <summary>Opponents drive on behind the finish, but nobody counts that.</summary>
    public void SetTracker(ZazuzOzudProgressTracker tracker, int level, int maxLevel)
    {
        var profile = tracker.ProfileData;
        foreach (var name in txtNames) name.Text = profile.NickName ?? "";
        profile.ShowIn(profileView);
        goOwner.Active = tracker.OwnerType == ZazuzOzudOwnerType.Owner;
        goAI.Active = !goOwner.Active;
        foreach (var rank in txtRanks) rank.Text = $"{Math.Min(level, maxLevel)}/{maxLevel}";
    }
}
