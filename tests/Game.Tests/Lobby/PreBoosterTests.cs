using Game.Tests.Stage;

namespace Game.Tests.Lobby;

/// <summary>The boosters that a level can begin with, in every state that they have.</summary>
public sealed class PreBoosterTests : StageTest
{
    static readonly PreBooster[] both = [PreBooster.TimeUp, PreBooster.SizeUp];

    /// <param name="stage">Counted from the stage that unlocks the booster.</param>
    /// <param name="shows">What stands below it.</param>
    [Theory]
    [InlineData(-1, 3, false, false, false, "locked", false)]
    [InlineData(0, 1, false, false, false, "free", false)]
    [InlineData(0, 1, false, false, true, "", true)]
    [InlineData(0, 0, false, false, true, "", true)] // the last one went into a lost try: it stays free
    [InlineData(0, 1, true, false, false, "free", false)] // endless, but first it has to be learnt
    [InlineData(0, 1, true, true, false, "endless", true)]
    [InlineData(1, 3, false, true, false, "3", false)]
    [InlineData(1, 3, false, true, true, "3", true)]
    [InlineData(1, 0, false, true, true, "plus", false)]
    [InlineData(1, 0, true, false, false, "endless", true)]
    public void Every_state_shows_itself(int stage, uint amount, bool isEndless, bool isLearnt, bool isTicked, string shows, bool isTickedThen)
    {
        foreach (var booster in both)
        {
            Facade.stage = booster.UnlockStage + stage;
            Sample.Own(booster.Item, amount);
            if (isEndless) TimeContentManager.Inst.TimeBoostList.Add(booster.Endless);
            if (isLearnt) PDManager.Data.Tutorial.CompleteTutorial(booster.Tutorial);
            List<eItem> chosen = isTicked ? [booster.Item] : [];

            LobbyBoostView.Build(out var view).Place();
            view.SetData(chosen);
            var cell = booster == PreBooster.TimeUp ? view.timeUp : view.sizeUp;
            Assert.Equal((shows, isTickedThen), (Shown(cell), chosen.Contains(booster.Item)));
            Assert.Equal(isTickedThen, cell.goChecks.All(mark => mark.Active));
        }
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void A_tick_that_endless_time_has_made_ends_with_it(bool isOwn, bool isClosed)
    {
        foreach (var booster in both)
        {
            Facade.stage = booster.UnlockStage + 1;
            Sample.Own(booster.Item, 3);
            List<eItem> chosen = isOwn ? [booster.Item] : [];
            var window = LobbyBoostView.Build(out var view).Place();
            view.SetData(chosen);
            foreach (bool isEndless in (bool[])[true, false])
            {
                window.Active = !isClosed || isEndless;
                TimeContentManager.Inst.TimeBoostList.Clear();
                if (isEndless) TimeContentManager.Inst.TimeBoostList.Add(booster.Endless);
                TimeContentManager.Inst.OnTimeBoostChanged.Dispatch();
                Assert.Equal(isOwn || isEndless, chosen.Contains(booster.Item));
            }
        }
    }

    static string Shown(BoosterCell cell) => string.Join(" and ", new[]
    {
        (cell.goLock.Active, "locked"), (cell.goFree.Active, "free"), (cell.goInfinite.Active, "endless"),
        (cell.goQuantity.Active && cell.goQuantityEnabled.Active, cell.txtCount.Text),
        (cell.goQuantity.Active && cell.goQuantityDisabled.Active, "plus"),
    }.Where(part => part.Item1).Select(part => part.Item2));
}
