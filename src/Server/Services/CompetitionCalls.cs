using System.Security.Cryptography;
using Server.Calls;
using static Radu.Velmo.V1.CompetitionErrorCode;

namespace Server.Services;

/// <summary>A run of won stages against a field that shrinks with every win.</summary>
sealed class CompetitionCalls : CompetitionService.CompetitionServiceBase
{
    /// <summary>The game adds the number of an opponent to a seed.</summary>
    const int HighestSeed = int.MaxValue - 200;
    const int Pictures = 10;

    public override Task<CompetitionStartResponse> Start(CompetitionStartRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        var last = call.Record<CompetitionRecord>(eItem.INDIVIDUAL_COMPETITION_INFO);
        var wins = call.Count(eItem.INDIVIDUAL_COMPETITION_INFO);
        Refusal.If(call.Player.Cleared + 1 < call.Tables.Whole(eOption.LOCK_COMPETITION), CompetitionNotAvailable);
        Refusal.If(last.FailedAt != 0 && call.Later < last.FailedAt + 60 * call.Tables.Whole(eOption.COMPETITION_RETRY_MINUTE), CompetitionNotAvailable);
        Refusal.If(last.ClearedAt != 0 && GameTime.Day(call.Later) <= GameTime.Day(last.StartedAt), CompetitionNotAvailable);
        // A prize can be claimed at any time, but only once the run that has won it is still there.
        Refusal.If(last is { StartedAt: not 0, ClearedAt: 0 } && wins >= call.Tables.Whole(eOption.COMPETITION_WIN_AMOUNT_FOR_COMPLETE), CompetitionNotAvailable);
        // A run without a win may be one whose start the player never learned of.
        Refusal.If(last.IsInProgress && wins > 0 && call.Later < last.StartedAt + GameTime.SecondsPerDay, CompetitionNotAvailable);

        call.Take(eItem.INDIVIDUAL_COMPETITION_INFO, wins);
        call.SetRecord(eItem.INDIVIDUAL_COMPETITION_INFO, new CompetitionRecord
        {
            StartedAt = call.Now,
            IsInProgress = true,
            OpponentCountPerStage = [.. call.Tables.EventCompetitionStep.All
                .Take(call.Tables.Whole(eOption.COMPETITION_WIN_AMOUNT_FOR_COMPLETE))
                .Select(step => (uint)RandomNumberGenerator.GetInt32(step.Min, step.Max + 1))],
            ProfileSeed = [(uint)RandomNumberGenerator.GetInt32(HighestSeed), (uint)RandomNumberGenerator.GetInt32(HighestSeed)],
            ProfileSources = Opponents.Draw(call.Tables, Pictures, withPictures: true),
        });
        return Task.FromResult(new CompetitionStartResponse());
    }

    public override Task<CompetitionFailResponse> Fail(CompetitionFailRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        var run = call.Record<CompetitionRecord>(eItem.INDIVIDUAL_COMPETITION_INFO);
        Refusal.If(!run.IsInProgress, CompetitionNotStarted);
        call.SetRecord(eItem.INDIVIDUAL_COMPETITION_INFO, run with { FailedAt = call.Now, IsInProgress = false });
        return Task.FromResult(new CompetitionFailResponse());
    }

    public override Task<CompetitionClearResponse> Clear(CompetitionClearRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        var run = call.Record<CompetitionRecord>(eItem.INDIVIDUAL_COMPETITION_INFO);
        Refusal.If(run.ClearedAt != 0, CompetitionAlreadyCleared);
        Refusal.If(run.StartedAt == 0, CompetitionNotStarted);
        if (call.Count(eItem.INDIVIDUAL_COMPETITION_INFO) < call.Tables.Whole(eOption.COMPETITION_WIN_AMOUNT_FOR_COMPLETE))
            throw Refusal.With(call.Now > run.StartedAt + GameTime.SecondsPerDay ? CompetitionCompetitionIsExpired : CompetitionInvalidWinCount);

        var prize = call.Tables.Whole(eOption.COMPETITION_REWARD_GOLD_AMOUNT);
        call.Changes.Grant((int)eItem.GOLD, Amounts.CompetitionShare(prize, run.OpponentCountPerStage.LastOrDefault()));
        call.SetRecord(eItem.INDIVIDUAL_COMPETITION_INFO, run with { ClearedAt = call.Now, IsInProgress = false });
        return Task.FromResult(new CompetitionClearResponse());
    }
}
