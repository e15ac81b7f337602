using Server.Calls;
using Server.State;
using static Radu.Velmo.V1.SeasonEventErrorCode;

namespace Server.Services;

/// <summary>The seasons of the live events: entering them, and taking what their points have earned.</summary>
sealed class SeasonEventCalls : SeasonEventService.SeasonEventServiceBase
{
    static readonly eGameEventType[] kinds = [eGameEventType.SEASON_PASS, eGameEventType.MILESTONE, eGameEventType.RACE, eGameEventType.JETPACK];

    public override Task<SeasonEventStartResponse> Start(SeasonEventStartRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        var season = call.OpenSeason((eGameEventType)request.EventType) ?? throw Refusal.With(SeasonEventInvalidPeriodAccess);
        // A clock that was ahead may have settled the season, or sold its pass for a later one: it goes on where it was.
        var record = call.SeasonRecord(season.Event, season.Number) with { Settled = false };
        if (season.Event == eGameEventType.SEASON_PASS && SeasonPassRules.IsBought(call.Record<HeartRecord>(eItem.HEART), season))
            record = record with { Premium = true };
        call.Save(record);
        return Task.FromResult(new SeasonEventStartResponse { EventInfo = Describe(call, record) });
    }

    public override Task<SeasonEventRewardMilestoneResponse> RewardMilestone(SeasonEventRewardMilestoneRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        var kind = (eGameEventType)request.EventType;
        Refusal.If(!kinds.Contains(kind), SeasonEventInfomationNotExist);
        var number = (int)Math.Min(request.SeasonId, int.MaxValue);
        var season = Seasons.Get(call.Tables, kind, number);
        Refusal.If(season is null || season.Start > call.Later, SeasonEventInvalidPeriodAccess);
        var record = call.SeasonRecord(kind, number);
        // The first reward needs no points: whoever missed a season must not get it afterwards.
        Refusal.If(record.Settled || (!record.Entered && call.Earlier > season!.End), SeasonEventInvalidPeriodAccess);

        var rows = Seasons.Ladders(call.Tables, kind, number)
            .Take(kind == eGameEventType.JETPACK || (kind == eGameEventType.SEASON_PASS && !record.Premium) ? 1 : int.MaxValue)
            .SelectMany(ladder => ladder).ToDictionary(row => row.Id);
        var claimed = record.Claimed.ToHashSet();
        foreach (var id in request.RewardIds)
        {
            var row = rows.GetValueOrDefault(id) ?? throw Refusal.With(SeasonEventInvalidRewardId);
            Refusal.If(!claimed.Add(id), SeasonEventAlreadyClaimed);
            Refusal.If(record.Points < row.RequiredPoint, SeasonEventNotEnoughEvent);
            call.Changes.Grant(row.ItemId, (uint)row.ItemCount);
        }
        call.Save(record with { Claimed = claimed });
        return Task.FromResult(new SeasonEventRewardMilestoneResponse());
    }

    public override Task<SeasonEventGetResponse> Get(SeasonEventGetRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        var kind = (eGameEventType)request.EventType;
        var info = Entered(call, request.IsInPeriod).LastOrDefault(record => record.Event == kind);
        return Task.FromResult(new SeasonEventGetResponse { EventInfo = info is null ? null : Describe(call, info) });
    }

    public override Task<SeasonEventListResponse> List(SeasonEventListRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        return Task.FromResult(new SeasonEventListResponse { EventInfoList = { Entered(call, request.IsInPeriod).Select(record => Describe(call, record)) } });
    }

    public override Task<SeasonEventRewardRankingResponse> RewardRanking(SeasonEventRewardRankingRequest request, ServerCallContext context) =>
        throw Refusal.With(SeasonEventPlayerServerRankingNotFound);

    public override Task<SeasonEventAddMilestoneWithOutGameResponse> AddMilestoneWithOutGame(
        SeasonEventAddMilestoneWithOutGameRequest request, ServerCallContext context) => throw Refusal.With(SeasonEventOutGameNotSupported);

    static IEnumerable<SeasonRecord> Entered(Call call, bool onlyOpen) =>
        SeasonRecord.All(call.Database, call.Player.Uid).Where(record => !onlyOpen || call.OpenSeason(record.Event)?.Number == record.Season);

    static SeasonEventInfo Describe(Call call, SeasonRecord record)
    {
        var season = call.Tables.EventSchedule.GetByEventType(record.Event)?.GetScheduleInfo(record.Season);
        return new SeasonEventInfo
        {
            EventType = (uint)record.Event,
            SeasonId = (uint)record.Season,
            MilestonePoint = (uint)record.Points,
            StartedAt = Time(season?.realStartDateTime),
            EndedAt = Time(season?.realEndDateTime),
            ClaimedRewardIds = { record.Claimed },
        };

        static uint Time(DateTime? time) => time is { } known ? GameTime.Unix(known) : 0;
    }
}
