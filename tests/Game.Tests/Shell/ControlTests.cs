using Content.Interface;
using Engine;
using Game.Tests.Stage;

namespace Game.Tests.Shell;

/// <summary>Tabs, gauges, buttons with several looks, and the bubble that tells what is in a box.</summary>
public class ControlTests : StageTest
{
    static T Placed<T>(T widget) where T : Widget
    {
        new Widget(At.Fill()) { new Canvas(), widget }.Place();
        return widget;
    }

    [Fact]
    public void One_tab_is_chosen_and_the_marker_glides_to_it()
    {
        var tabs = new UCTab[3];
        var bar = new Widget(At.Bottom(900, 200));
        for (int i = 0; i < 3; i++) bar.Add(new Widget(At.Left(200, 200, i * 300)) { new UCButton(), (tabs[i] = new UCTab(i)) });
        var marker = new Widget(At.Left(200, 20));
        bar.Add(marker);
        List<int> told = [];
        var group = new UCTabGroup(tabs) { selector = marker.Rect, isChangeTabScale = true, OnTabSelectEvent = told.Add };
        bar.Add(group);
        Placed(bar);

        group.Select(7);
        Frame();
        Assert.Equal(-1, group.CurId);
        tabs[2].Get<Button>()!.Clicked.Dispatch();
        tabs[2].Get<Button>()!.Clicked.Dispatch(); // chosen already
        group.Select(2);
        Frames(3);
        Assert.InRange(marker.Rect.AnchoredPosition.X, 20, 550);
        Frames(60);
        Assert.Equal((600, 1.2f, 1), (MathF.Round(marker.Rect.AnchoredPosition.X), MathF.Round(tabs[2].Transform.LocalScale.X, 2), MathF.Round(tabs[0].Transform.LocalScale.X, 2)));
        Assert.Equal([2, 2], told);
    }

    [Fact]
    public void Tabs_that_come_back_while_they_fold_up_stand_there_whole()
    {
        var bar = new Widget(At.Bottom(900, 200)) { new UCTabGroup() };
        Placed(bar);
        var view = new TabViewController<DayOfWeek>(bar.Get<UCTabGroup>()!, _ => { }, default);
        view.HideTabView(isTween: true);
        Frames(4);
        Assert.InRange(bar.Rect.Height, 1, 199);
        view.ShowTabView(isTween: false);
        Frames(30);
        Assert.Equal((200, true), (bar.Rect.Height, view.IsTabShowing));
        view.HideTabView(isTween: true);
        Frames(30);
        Assert.False(view.IsTabShowing);
        view.ShowTabView(isTween: true);
        Frames(30);
        Assert.Equal(200, bar.Rect.Height);
    }

    [Theory]
    [InlineData(3, 10, .3f, "3/10")]
    [InlineData(12, 10, 1, "12/10")]
    [InlineData(5, 0, 0, "5/0")]
    public void A_gauge_shows_how_much_of_how_much(double cur, double max, float share, string text)
    {
        var gauge = Placed(new Gauge(Tone.Green, At.Centre(600, 60)));
        var slider = new UICustomSlider();
        gauge.Add(slider);
        slider.SetValue(cur, max);
        Assert.Equal((share, text), (gauge.Share, gauge.Text));
    }

    [Fact]
    public void A_gauge_fills_several_times_within_its_time()
    {
        var gauge = Placed(new Gauge(Tone.Green, At.Centre(600, 60)));
        var slider = new UICustomSlider();
        gauge.Add(slider);
        int fills = 0, ends = 0;
        slider.OnFilled.Add(() => fills++);
        slider.OnComplete.Add(() => ends++);
        slider.SetValue(1, 10);
        slider.SetValue(4, 10, fillCount: 7);
        Assert.Equal(.1f, gauge.Share);
        Frames(24);
        Assert.Equal((5, 1, .4f), (fills, ends, gauge.Share));
    }

    [Fact]
    public void Without_its_state_a_conditional_button_can_not_be_used()
    {
        int clicks = 0;
        var button = new UIConditionalButton();
        Placed(new Widget(At.Centre(200, 100))).Add(button);
        button.ClickEvent.Add(() => clicks++);
        button.OnClick();
        button.SetState(true);
        button.OnClick();
        button.SetState(true, isMax: true);
        button.OnClick();
        Assert.Equal((1, UIConditionalButton.eState.MAX), (clicks, button.State));
    }

    [Theory]
    [InlineData(0, "")]
    [InlineData(1, "1")]
    [InlineData(7, "4 3")]
    [InlineData(11, "4 4 3")]
    [InlineData(15, "4 4 4")]
    public void A_bubble_shows_up_to_twelve_rewards_on_three_lines(int count, string lines)
    {
        var box = Placed(new Widget(At.BottomRight(150, 150)));
        Frame();
        var bundle = new RewardBundle(true);
        foreach (var item in Enum.GetValues<eItem>().Where(item => item != eItem.NONE).Take(count)) bundle.Add(item, 1);
        PopupManager.Show(ePopupType.BOXCONTENTTOOLTIP).RunAlone();
        var tip = PopupManager.GetPopup<PopupBoxContentTooltip>()!;
        tip.SetData(bundle, box.Rect);
        Frames(20);
        Assert.Equal(count > 0, tip.Object.IsActive);
        Assert.Equal(lines, string.Join(' ', tip.listCellLine.Where(line => line.IsActive).Select(line => line.listCell.Count(cell => cell.Active))));
        if (count == 0) return;
        var place = tip.trPanel.Rect.WorldRect;
        Assert.True(tip.goArrow_Up.Active && place.Max.X <= Screen.Width && place.Y >= box.Rect.WorldRect.Max.Y);
        if (count == 1) Touches.Press(0, new(10, 10));
        else if (count == 7) box.Rect.AnchoredPosition += new System.Numerics.Vector2(0, 220); // the wheel has turned
        else box.Active = false;
        Frames(2);
        Assert.False(tip.Object.IsActive);
    }
}
