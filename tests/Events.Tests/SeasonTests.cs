using Game.Tests.Player;
using Zanth.Module;

namespace Game.Tests.Events;

/// <summary>Seasons open and close by the calendar, and each is settled once.</summary>
public sealed class SeasonTests : PlayerTest
{
    /// <summary>Tells what it is asked to do.</summary>
    sealed class Diary : EventManagerBase<Diary>
    {
        readonly List<string> entries = [];

        public override eGameEventType GetEventType() => eGameEventType.MILESTONE;

        public override void InitEvent()
        {
            base.InitEvent();
            entries.Add($"begin {Season}");
        }

        public override void ResetEvent(int season)
        {
            base.ResetEvent(season);
            entries.Add($"settle {season}");
        }

        public override void ResetParameter()
        {
            base.ResetParameter();
            entries.Add("forget");
        }

        public string Read()
        {
            var read = string.Join(", ", entries);
            entries.Clear();
            return read;
        }
    }

    static EventSchedule Calendar => Facade.Spec.EventSchedule.GetByEventType(eGameEventType.MILESTONE)!;

    static void Begin()
    {
        Diary.Inst.Initialize();
        EventScheduleManager.Inst.Initialize();
    }

    static DateTime In(int season) => Calendar.GetScheduleInfo(season)!.delayedStartDateTime.AddMinutes(1);

    void MoveTo(int season) => LetPass((In(season) - TimeSystem.Inst.CurrentTime).TotalSeconds);

    [Fact]
    public void The_lobby_tells_of_the_pass_first_then_of_the_challenge_then_of_the_hunt()
    {
        Enter();
        PersistentRoot.Make();
        Data.Tutorial.GetUnCompletedTutorials().ForEach(Data.Tutorial.CompleteTutorial);
        Facade.stage = 30;
        LiveEvents.Initialize();
        Assert.Equal(
            [typeof(EventSeasonPassManager), typeof(CompetitionManager), typeof(EventMileStoneManager)],
            LiveEvents.All.Where(live => live.News != null).Select(live => live.GetType()));
    }

    [Fact]
    public void Each_season_is_settled_once_also_when_the_game_was_closed()
    {
        Enter();
        var first = Calendar.ScheduleInfos.Values.First(season => season.delayedStartDateTime > TimeSystem.Inst.CurrentTime).season;
        MoveTo(first);
        Begin();
        Assert.Equal($"forget, settle 0, begin {first}", Diary.Inst.Read());

        MoveTo(first + 1);
        Until(() => Diary.Inst.Season > first);
        Assert.Equal($"settle {first}, forget, settle 0, begin {first + 1}", Diary.Inst.Read());
        Assert.True(Diary.Inst.IsOpened);

        Settle();
        Kill();
        Enter();
        Begin();
        Assert.Equal($"begin {first + 1}", Diary.Inst.Read());

        var away = In(first + 4) - In(first + 1);
        Settle();
        Kill();
        Clock.Advance(away.TotalSeconds);
        Enter();
        Begin();
        Assert.Equal($"begin {first + 1}, settle {first + 1}, forget, settle 0, begin {first + 4}", Diary.Inst.Read());
        Assert.False(EventScheduleManager.Inst.HasOpenedEvent(eGameEventType.RACE));
    }
}
