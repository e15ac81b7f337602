using Engine;

namespace Game.Tests.Shell;

/// <summary>The tree of badges, and when their conditions are looked at.</summary>
public sealed class BadgeTests : EngineTest
{
    static RedDotManager Badges => RedDotManager.Inst;

    [Fact]
    public void A_badge_is_lit_while_one_below_it_is()
    {
        Badges.SetRedDot("A/B/C", true);
        Badges.SetRedDot("A/D", true);
        Badges.SetRedDot("A/B/C", false);
        Assert.Equal((true, false, false), (Lit("A"), Lit("A/B"), Badges.RootNode.value));
        Badges.SetRedDot("A/D", false);
        Assert.False(Lit("A"));

        var dot = Badges.GetRedDot("A/B/C");
        Badges.Initialize();
        Assert.Same(dot, Badges.GetRedDot("A/B/C"));
        Assert.Equal("/A/B/C", dot.Path);
    }

    [Fact]
    public void Conditions_are_looked_at_on_request_and_not_too_often()
    {
        int looks = 0;
        Badges.AddCheck(eRedDotFlag.QUEST, "BROKEN", () => throw new InvalidOperationException("broken"));
        Badges.AddCheck(eRedDotFlag.SHOP, "SHOP_FREE", () => ++looks > 0);
        Badges.Initialize();
        Badges.AddRequest(eRedDotFlag.ALL);
        Frames(60);
        Assert.Equal(0, looks); // no badge is there to be lit
        Badges.GetRedDot("SHOP_FREE");
        Frames(30);
        Assert.True(Lit("SHOP_FREE"));
        Frames(60);
        Assert.Equal(1, looks);

        Badges.AddRequest(eRedDotFlag.LIKE_FOLLOW);
        Frames(30);
        Assert.False(Badges.HasRequest(eRedDotFlag.ALL));
        for (int i = 0; i < 60; i++)
        {
            Badges.AddRequest(eRedDotFlag.SHOP);
            Frame();
        }
        Assert.InRange(looks, 3, 5);
        TakeOut("broken", Errors.Count);
    }

    [Fact]
    public void A_mark_with_a_new_key_forgets_the_old_one()
    {
        var dot = new SceneObject("dot");
        var mark = new UIRedDot("A", dot);
        var button = new SceneObject("button") { mark, dot };
        button.Place();
        List<bool> told = [];
        mark.OnShow.Add(() => told.Add(true));
        mark.OnHide.Add(() => told.Add(false));
        Badges.SetRedDot("B/C", true);
        mark.SetKey("B");
        Assert.Equal(0, Badges.GetRedDot("A").OnUpdateValue.Count);
        Badges.SetRedDot("A", true);
        Badges.SetRedDot("A", false);
        Badges.SetRedDot("B/D", true);
        mark.SetLock(true);
        mark.SetLock(false);
        Assert.Equal([true, false, true], told);
        button.DestroyNow();
        Assert.Equal(0, Badges.GetRedDot("B").OnUpdateValue.Count);
    }

    static bool Lit(string path) => Badges.GetRedDot(path).value;
}
