using System.Numerics;

namespace Engine.Tests;

public class InterfaceTests : EngineTest
{
    readonly List<string> story = [];

    static Widget Page(params ReadOnlySpan<SceneObject> content)
    {
        var page = new Widget(At.Fill(), "Page").With(new Canvas());
        foreach (var part in content) page.Add(part);
        page.Place();
        return page;
    }

    class Ear(string name, List<string> story) : Component, ITouchTarget
    {
        public void OnTouchDown(Touch touch) => story.Add($"{name} down");
        public void OnTouchUp(Touch touch) => story.Add($"{name} up");
        public void OnTouchClick(Touch touch) => story.Add($"{name} click");
        public void OnTouchLeave(Touch touch) => story.Add($"{name} leave");
    }

    Widget Field(string name, At place) => new Widget(place, name).With(new Image(Colour.White), new Ear(name, story));

    void Tap(float x, float y, float toX, float toY)
    {
        Touches.Press(0, new(x, y));
        if (x != toX || y != toY) Touches.Move(0, new(toX, toY));
        Touches.Release(0, new(toX, toY));
        Frames(4);
    }

    [Fact]
    public void A_canvas_is_1080_wide_at_every_window_size_and_counts_in_pixels()
    {
        var box = new Widget(At.TopLeft(100, 50, x: 30, y: 40), "Box");
        Page(box);
        Frame();
        Assert.Equal(new Rect(30, 1920 - 90, 100, 50), box.Rect.WorldRect);
        Screen.SetWindow(540, 1200); // taller than 9:16: the canvas grows downwards
        Frame();
        Assert.Equal(2400, Canvas.FullSize.Y, 2);
        Assert.Equal(new Rect(15, 1200 - 45, 50, 25), box.Rect.WorldRect);
        Screen.SetWindow(1920, 1080); // wider: only the middle is used
        Assert.Equal((608, 1080), (Screen.Width, Screen.Height));
    }

    [Fact]
    public void A_tap_tells_down_up_click_and_leave_to_the_front_most_alone()
    {
        Page(Field("behind", At.BottomLeft(300, 300)), Field("front", At.BottomLeft(100, 100)));
        Tap(50, 50, 50, 50);
        Assert.Equal(["front down", "front up", "front click", "front leave"], story);
        story.Clear();
        Tap(50, 50, 200, 200);
        Assert.Equal(["front down", "front leave", "front up"], story);
        Assert.Null(Pointer.HitAt(new(900, 900)));
        var shrunk = Field("shrunk", At.Centre(100, 100));
        shrunk.Rect.LocalScale = default;
        Page(shrunk);
        Frame();
        Assert.NotEqual(shrunk, Pointer.HitAt(new(900, 900)));
    }

    [Fact]
    public void The_second_half_of_a_double_click_is_not_meant_for_what_has_come_to_its_place()
    {
        var front = Field("front", At.Fill());
        Page(Field("behind", At.Fill()), front);
        for (int i = 0; i < 2; i++) Tap(500, 500, 500, 500);
        Assert.Equal(2, story.Count("front click".Equals));
        front.Active = false;
        Tap(530, 500, 530, 500); // the hand slips
        Assert.DoesNotContain("behind click", story);
        Tap(800, 500, 800, 500);
        Frames(30);
        Tap(800, 500, 800, 500);
        Assert.Equal(2, story.Count("behind click".Equals));
    }

    [Fact]
    public void A_double_click_on_what_brings_a_text_field_lets_the_player_type()
    {
        var field = new TextField();
        var opener = new Widget(At.Fill());
        Page(new Widget(At.TopLeft(100, 100)) { new Image(Colour.White), field }, opener.With(new Image(Colour.White), new Button(() =>
        {
            opener.Active = false;
            field.Select();
        })));
        for (int i = 0; i < 2; i++) Tap(500, 500, 500, 500);
        Assert.True(field.IsSelected);
        Frames(60);
        Tap(500, 500, 500, 500);
        Assert.False(field.IsSelected);
    }

    /// <summary>Who clicks in a run has seen nothing in between; who has waited a little means it, and so does who waits for the button.</summary>
    [Theory]
    [InlineData(.2, true, 4)]
    [InlineData(.4, true, 2)]
    [InlineData(.2, false, 2)]
    public void A_triple_click_is_not_meant_for_what_has_come_to_its_place_either(double apart, bool isAnswered, int meant)
    {
        var front = isAnswered ? Field("front", At.Fill()) : new Widget(At.Fill()) { new Image(Colour.White) };
        Page(Field("behind", At.Fill()), front);
        Tap(500, 500, 500, 500);
        front.Active = false;
        for (int i = 1; i <= meant; i++)
        {
            Assert.DoesNotContain("behind click", story);
            Frame(apart);
            Tap(500, 500, 500, 500);
        }
        Assert.Contains("behind click", story);
    }

    [Fact]
    public void Groups_masks_and_canvas_switches_keep_touches_away()
    {
        var masked = new Widget(At.BottomLeft(100, 100), "Masked") { new Mask(), Field("inner", At.BottomLeft(500, 500)) };
        var group = new CanvasGroup();
        var page = Page(masked, new Widget(At.TopLeft(100, 100), "Group") { group, Field("grouped", At.Fill()) });
        Assert.Equal("inner", Pointer.HitAt(new(50, 50))?.Name);
        Assert.Null(Pointer.HitAt(new(300, 300)));
        var spot = new Vector2(50, Screen.Height - 50);
        group.Interactable = false;
        Tap(spot.X, spot.Y, spot.X, spot.Y);
        Assert.Empty(story);
        Assert.Equal("grouped", Pointer.HitAt(spot)?.Name);
        group.BlocksTouches = false;
        Assert.Null(Pointer.HitAt(spot));
        page.Get<Canvas>()!.TakesTouches = false;
        Assert.Null(Pointer.HitAt(new(50, 50)));
    }

    [Fact]
    public void Higher_canvases_take_the_touch_first()
    {
        Page(Field("page", At.Fill()));
        var popup = Page(Field("popup", At.Fill()));
        popup.Get<Canvas>()!.Order = 10;
        Page(Field("late but low", At.Fill()));
        Assert.Equal("popup", Pointer.HitAt(new(5, 5))?.Name);
        popup.Get<Canvas>()!.IsVisible = false;
        Assert.Equal("late but low", Pointer.HitAt(new(5, 5))?.Name);
    }

    [Fact]
    public void Lines_and_grids_place_their_children_and_close_up_when_one_goes()
    {
        Widget a = new(At.Group(100, 40), "a"), b = new(At.Group(50, 20), "b"), c = new(At.Group(100, 40), "c");
        var row = new Widget(At.BottomLeft(0, 0), "row") { new Row(10) { FitsWidth = true, FitsHeight = true, Padding = Borders.All(5) }, a, b, c };
        Page(row);
        Frame();
        Assert.Equal(new Vector2(280, 50), row.Rect.Size);
        Assert.Equal(new Rect(115, 15, 50, 20), b.Rect.WorldRect);
        b.Active = false;
        Frame();
        Assert.Equal(220, row.Rect.Width);
        Assert.Equal(115, c.Rect.WorldRect.X, 3);

        b.Active = true;
        b.Add(new LayoutItem { Flexible = 1 });
        var line = row.Get<Row>()!;
        line.FitsWidth = false;
        row.Rect.Size = new(400, 50);
        Frame();
        Assert.Equal(170, b.Rect.Width, 3);
        row.Rect.Size = new(300, 50);
        Frame();
        Assert.Equal(70, b.Rect.Width, 3); // what it was stretched to is no wish of its own

        var grid = new Widget(At.BottomLeft(220, 220), "grid") { new Grid(2, new(100, 100), 20) };
        for (int i = 0; i < 3; i++) grid.Add(new Widget(At.Group(), $"{i}"));
        Page(grid);
        Frame();
        Assert.Equal(new Rect(0, 0, 100, 100), grid.Find("2")!.Get<UIRect>()!.WorldRect);
        Assert.Equal(new Rect(120, 120, 100, 100), grid.Find("1")!.Get<UIRect>()!.WorldRect);
    }

    [Fact]
    public void A_gauge_leaves_touches_to_what_is_around_it()
    {
        var scroll = new ScrollView();
        var slider = new Slider(.5f);
        var cell = Field("cell", At.AcrossTop(1900));
        cell.Add(new Widget(At.Fill(), "Gauge") { new Image(Colour.White), slider });
        Page(new Widget(At.Fill(), "View") { scroll, new Widget(At.AcrossTop(4000), "Content") { cell } });
        Tap(500, 500, 500, 500);
        Assert.Contains("cell click", story);
        Tap(500, 500, 500, 900);
        Assert.True(scroll.Offset.Y > 100);
        Assert.Equal(.5f, slider.Value);
    }

    [Fact]
    public void A_drag_scrolls_and_is_no_click()
    {
        var scroll = new ScrollView();
        Page(new Widget(At.Fill(), "View") { scroll, new Widget(At.AcrossTop(4000), "Content") { Field("cell", At.AcrossTop(1900)) } });
        Frame();
        Assert.Equal(1, scroll.Position.Y);
        Screen.DotsPerInch = 300;
        Tap(500, 500, 500, 525); // a hand that trembles
        Assert.Contains("cell click", story);
        Assert.Equal(0, scroll.Offset.Y, 1);
        story.Clear();
        Tap(500, 500, 500, 900);
        Assert.DoesNotContain("cell click", story);
        Assert.InRange(scroll.Offset.Y, 390, 1000);
        scroll.Position = new(0, 0);
        Assert.Equal(4000 - 1920, scroll.Offset.Y, 1);
        scroll.Offset = new(0, 3000); // beyond the end: springs back
        Frames(120);
        Assert.Equal(4000 - 1920, scroll.Offset.Y, 1);
    }

    [Fact]
    public void A_long_list_keeps_only_the_visible_cells_alive()
    {
        var scroll = new ScrollView();
        int made = 0;
        var list = new ListView(new(200, 100), (view, index) =>
        {
            var cell = view.Cell("cell", () => { made++; return new Widget(At.Centre(200, 100)); });
            cell.Get<Ear>();
            return cell;
        }, columns: 3);
        Page(new Widget(At.BottomLeft(600, 950), "View") { scroll, new Widget(At.AcrossTop(0), "Cells") { list } });
        list.SetCount(300);
        Assert.Equal(30, list.Visible.Count);
        list.JumpTo(150);
        Assert.Equal(Enumerable.Range(150, 30), list.Visible.Keys.Order());
        list.SnapTo(30).Complete();
        Frames(2);
        Assert.Equal(Enumerable.Range(30, 30), list.Visible.Keys.Order());
        Assert.InRange(made, 30, 36);
    }

    [Fact]
    public void Rows_of_any_length_in_either_direction_exist_while_they_are_seen()
    {
        float Length(int row) => 100 + row % 3 * 50; // 100, 150, 200
        ListView List(bool isHorizontal)
        {
            var list = new ListView(new(100, 100), (view, _) => view.Cell("cell", () => new Widget(At.Centre(90, 90))), columns: 2)
            {
                IsHorizontal = isHorizontal, RowLength = Length, Padding = 10,
            };
            var scroll = new ScrollView { Horizontal = isHorizontal, Vertical = !isHorizontal };
            Page(new Widget(At.BottomLeft(450, 450), "View") { scroll, new Widget(isHorizontal ? At.Left(0, 200) : At.Top(200, 0), "Cells") { list } });
            list.SetCount(301);
            return list;
        }
        foreach (var list in new[] { List(false), List(true) })
        {
            int axis = list.IsHorizontal ? 0 : 1;
            Assert.Equal(50 * 450 + 100 + 20, ((UIRect)list.Transform).Size[axis]);
            Assert.Equal(Enumerable.Range(0, 6), list.Visible.Keys.Order());
            list.JumpTo(200); // row 100 is 150 long, the next 200, 100 and 150
            Assert.Equal(Enumerable.Range(200, 6), list.Visible.Keys.Order());
            var seen = list.Visible[200].Rect.WorldRect.Centre;
            Assert.Equal(list.IsHorizontal ? new(75, 275) : new Vector2(175, 375), seen);
            list.JumpTo(300);
            Assert.Contains(300, list.Visible.Keys);
        }
    }

    [Fact]
    public void The_wheel_moves_the_list_under_it_as_far_as_that_goes()
    {
        var scroll = new ScrollView();
        Page(new Widget(At.BottomLeft(400, 400), "View") { scroll, Field("content", At.Top(400, 1000)) });
        (float Notches, Vector2 At, float Expected)[] turns = [(1, new(200), 0), (-1, new(200), 220), (-1, new(600, 200), 220), (-9, new(200), 600), (.5f, new(200), 490)];
        foreach (var (notches, at, expected) in turns)
        {
            Pointer.Roll(at, notches);
            Frames(20);
            Assert.Equal(expected, scroll.Offset.Y, 1f);
        }
    }

    [Fact]
    public void A_passage_leads_to_its_target_alone()
    {
        var target = Field("target", At.BottomLeft(100, 100));
        var page = Page(target, Field("beside", At.BottomLeft(100, 100, 100)));
        Widget veil = new(At.Fill(), "Veil") { new Widget(At.BottomLeft(200, 100), "Hole") { new Passage(target.Rect) } };
        veil.Add(new Canvas { Order = 1 });
        veil.Place();
        Assert.Equal(["target", "Hole", null], new[] { 50f, 150, 250 }.Select(x => Pointer.HitAt(new(x, 50))?.Name));
        page.Destroy();
        Frame();
        Assert.Null(Pointer.HitAt(new(50, 50)));
    }

    sealed class Broken : LayoutGroup
    {
        internal override Vector2 Needed(UIRect rect) => throw new InvalidOperationException("no");
        internal override void Arrange(UIRect rect, int axis) => throw new InvalidOperationException("no");
    }

    [Fact]
    public void A_layout_that_throws_is_logged_and_skipped()
    {
        Widget child = new(At.Group(50, 50), "child"), row = new(At.BottomLeft(200, 50), "row") { new Row(), child };
        Page(new Widget(At.Fill(), "broken") { new Broken(), row });
        Frame();
        Assert.Equal(75, child.Rect.WorldRect.X);
        child.Rect.SizeDelta = new(100, 50); // later changes are still followed
        Frame();
        Assert.Equal(50, child.Rect.WorldRect.X);
        Assert.NotEmpty(Errors);
        TakeOut("no", Errors.Count);
    }

    [Fact]
    public void Texts_break_where_their_script_allows_and_measure_by_their_letters()
    {
        var look = new TextLook(40, Colour.White, Colour.White, Colour.Black);
        Vector2 Size(string text, float room = float.MaxValue) => new TextBlock(text, look, room: room).Size;
        const float line = 40 * TextBlock.LineHeight;
        Assert.Equal(line, Size("one line").Y);
        Assert.Equal(line * 2, Size("one\nline").Y);
        Assert.Equal(Size("abc"), Size("<color=#FF0000>a</color>b<color=yellow>c</color>"));
        Assert.NotEqual(Size("abc"), Size("<b>abc"));
        Assert.Equal("<color=red>a", string.Concat(new TextBlock("<color=red>a", look, isPlain: true).Letters.Select(letter => (char)letter.Code)));
        Assert.Equal(line * 2, Size("hello world", Size("hello wor").X).Y);
        Assert.Equal(line * 2, Size("三個相同的玩具", 160).Y);
        Assert.Equal(line * 2, Size("三個相同。", 165).Y);
        Assert.All("Жук é 토끼 뷁 ツ 關", letter => Assert.True(Fonts.For(letter).Has(letter)));
    }

    /// <param name="widest">What just fits into one line.</param>
    [Theory]
    [InlineData("Find tickets in the levels", "Find tickets in the", "Find tickets|in the levels")]
    [InlineData("Tes cœurs sont pleins !", "Tes cœurs sont pleins", "Tes cœurs|sont pleins !")]
    [InlineData("Играй с рекламой и 3 ракетами", "Играй с рекламой и", "Играй с рекламой|и 3 ракетами")] // neither "и" nor "3" stays behind
    [InlineData("連勝すると無料で遊べます", "連勝すると無料で遊", "連勝すると|無料で遊べます")]
    [InlineData("連續過關，就能開始", "連續過關，就能", "連續過關，|就能開始")]
    public void Lines_are_about_equally_long_and_end_where_a_reader_would_pause(string text, string widest, string lines)
    {
        var look = new TextLook(40, Colour.White, Colour.White, Colour.Black);
        var set = new TextBlock(text, look, room: new TextBlock(widest, look).Size.X);
        Assert.Equal(lines, string.Join('|', set.Letters.GroupBy(letter => letter.Place.Y, letter => (char)letter.Code).Select(line => string.Concat(line))));
    }

    [Fact]
    public void Typed_text_goes_to_the_selected_field_and_keeps_its_length()
    {
        var field = new TextField { Longest = 4 };
        Page(new Widget(At.BottomLeft(100, 100), "Field") { new Image(Colour.White), field }, Field("other", At.TopLeft(100, 100)));
        Tap(50, 50, 50, 50);
        Assert.True(field.IsSelected);
        field.Deselected.Add(text => story.Add(text));
        Keys.Type("토끼 🐰🐰");
        Frame();
        Assert.Equal("토끼 ", field.Text);
        Keys.Press(KeyCode.Erase);
        Frame();
        Assert.Equal("토끼", field.Text);
        Tap(50, 1900, 50, 1900);
        Assert.False(field.IsSelected);
        Assert.Equal("토끼", story.Find(text => !text.StartsWith("other")));
    }

    [Fact]
    public void Relays_hold_a_listener_once_and_survive_changes_during_a_call()
    {
        var relay = new Relay<int>();
        void Second(int value) => story.Add($"second {value}");
        void First(int value)
        {
            story.Add($"first {value}");
            relay.Remove(Second);
        }
        Assert.True(relay.Add(First));
        Assert.False(relay.Add(First));
        relay.Add(Second);
        relay.AddOnce(value => story.Add($"once {value}"));
        relay.Dispatch(1);
        relay.Dispatch(2);
        Assert.Equal(["first 1", "second 1", "once 1", "first 2"], story);
    }
}
