using Engine;
using Game.Tests.Stage;

namespace Game.Tests.Shell;

/// <summary>The pictures that hide a change of scenes.</summary>
public class CoverTests : StageTest
{
    static ScreenFadeInOut Cover => Facade.ScreenFadeInOutLoading!;

    [Fact]
    public void What_happens_behind_it_is_never_seen_also_while_the_game_is_paused()
    {
        Time.Scale = 0;
        List<(string What, float Alpha)> story = [];
        Cover.FadeOut(Colour.Black, () => story.Add(("covered", Cover.canvasGroup.Alpha)));
        Frames(15);
        Assert.Empty(story);
        var picture = Assert.Single(Cover.randomBgs, picture => picture.Active);
        var size = picture.Rect.LocalScale;
        Frames(20);
        Assert.NotEqual(size, picture.Rect.LocalScale); // nobody looks at a still picture
        Cover.FadeIn(Colour.Black, () => story.Add(("open", Cover.canvasGroup.Alpha)));
        Frames(3);
        Assert.Equal([("covered", 1), ("open", 1)], story);
        Assert.True(Cover.IsCovering);
        Frames(32);
        Assert.False(Cover.IsCovering || Cover.IsShown);
    }

    [Fact]
    public void No_toys_are_seen_twice_running()
    {
        Widget? last = null;
        for (int i = 0; i < 12; i++)
        {
            Cover.FadeOut(Colour.Black, duration: 0);
            var picture = Assert.Single(Cover.randomBgs, picture => picture.Active);
            Assert.NotSame(last, picture);
            last = picture;
            Cover.Reset();
        }
    }

    [Fact]
    public void A_later_fade_ends_the_earlier_one()
    {
        int called = 0;
        Cover.FadeOut(Colour.Black, () => called++);
        Frames(10);
        Cover.FadeIn(Colour.Black);
        Frames(40);
        Assert.Equal((0, false), (called, Cover.IsCovering));
    }

    [Fact]
    public void One_that_still_opens_comes_back_from_where_it_is()
    {
        Cover.FadeOut(Colour.Black, duration: 0);
        Cover.FadeIn(Colour.Black);
        Frames(15);
        var (alpha, picture) = (Cover.canvasGroup.Alpha, Assert.Single(Cover.randomBgs, picture => picture.Active));
        Assert.InRange(alpha, .1f, .9f);
        Cover.FadeOut(Colour.Black);
        Assert.Equal((alpha, picture), (Cover.canvasGroup.Alpha, Assert.Single(Cover.randomBgs, picture => picture.Active)));
    }

    [Theory]
    [InlineData(2, false, true)]
    [InlineData(3, false, false)]
    [InlineData(3, true, true)]
    public void The_first_stages_are_reached_without_seeing_the_lobby(int stage, bool isDontWaitLobby, bool isLoading)
    {
        (Facade.stage, Facade.IsDontWaitLobby) = (stage, isDontWaitLobby);
        UniversalSceneHandler.GoToLobby();
        Assert.Same(isLoading ? Cover : Facade.ScreenFadeInOutFront, Facade.CurrentScreenFadeInOut);
    }
}
