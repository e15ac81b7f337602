using KR315.gRPC.Velmo;
using Vov;

/// <summary>Takes what the reward ladders of the seasons owe the player.</summary>
static class SeasonRewards
{
    /// <param name="season">The one that the levels belong to; it may have ended.</param>
    /// <param name="occasion">What reports call it; each reward adds the number of its level.</param>
    /// <returns>False when nothing was paid. The player has read why and can try again.</returns>
    public static async Task<bool> Claim(eGameEventType type, int season, string occasion, params IReadOnlyList<LadderReward> levels)
    {
        var response = await GrpcManager.Instance.SeasonEvent.RewardAllMilestoneAsync(
            type, season, [.. levels.Select(level => level.Id)], occasion, [.. levels.Select(level => $"{occasion}_{level.Spec?.Order}")]);
        if (!ItemSystem.CatchResponse(response)) return false;
        foreach (var level in levels) level.SetRewarded();
        PDManager.SaveImmediately();
        return true;
    }
}
