using System.Numerics;

namespace Engine.Tests;

public class InputTests : EngineTest
{
    int clicks;

    static Widget Page(params ReadOnlySpan<SceneObject> content)
    {
        var page = new Widget(At.Fill(), "Page").With(new Canvas());
        foreach (var part in content) page.Add(part);
        page.Place();
        return page;
    }

    Widget Control(At place, string name = "Control") => new Widget(place, name) { new Image(Colour.White), new Button(() => clicks++) };

    /// <summary>A finger that moves evenly and lifts.</summary>
    void Drag(Vector2 from, Vector2 way, int steps = 5)
    {
        Touches.Press(0, from);
        Frame();
        for (int i = 1; i <= steps; i++)
        {
            Touches.Move(0, from + way * i / steps);
            Frame();
        }
        Touches.Release(0, from + way);
        Frame();
    }

    [Fact]
    public void Every_press_of_a_slow_frame_counts_where_it_happened()
    {
        Page(Control(At.BottomLeft(100, 100)));
        for (int i = 0; i < 5; i++)
        {
            Touches.Press(0, new(50, 50));
            Touches.Move(0, new(52, 50)); // no hand is ever quite still
            Touches.Release(0, new(52, 50));
            Touches.Move(0, new(900, 900));
        }
        for (int i = 0; i < 11; i++) Frame(.1); // no more, or taps would pile up
        Assert.Equal(5, clicks);
    }

    [Fact]
    public void A_tap_is_not_for_the_window_that_opened_after_it()
    {
        Page(Control(At.BottomLeft(100, 100)), new Widget(At.BottomRight(100, 100)) { new Image(Colour.White), new Button(() => Page(Control(At.Fill()))) });
        foreach (var place in (Vector2[])[new(1000, 50), new(50, 50), new(500, 900)])
        {
            Touches.Press(0, place);
            Touches.Release(0, place);
        }
        Frames(8);
        Assert.Equal(0, clicks);
        Touches.Press(0, new(500, 900));
        Touches.Release(0, new(500, 900));
        Frames(3);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_press_on_a_gliding_list_stops_it_and_is_no_click()
    {
        var scroll = new ScrollView();
        Page(new Widget(At.Fill(), "View") { scroll, new Widget(At.AcrossTop(9000, margin: 40), "Content") { Control(At.Fill()) } });
        Drag(new(500, 300), new(0, 300));
        Frames(3);
        float gliding = scroll.Offset.Y;
        Assert.True(gliding > 310);
        Tap();
        Assert.InRange(scroll.Offset.Y, gliding, gliding + 60); // the press came with the next frame
        Assert.Equal(0, clicks);
        Tap();
        Assert.Equal(1, clicks);
        Drag(new(300, 500), new(300, 0)); // that way it doesn't move
        Tap();
        Assert.Equal(2, clicks);
        Drag(new(500, 300), new(0, 300));
        Frames(60); // by now it creeps
        Tap();
        Assert.Equal(3, clicks);

        void Tap()
        {
            Touches.Press(0, new(500, 500));
            Touches.Release(0, new(500, 500));
            Frames(5);
        }
    }

    [Fact]
    public void A_finger_that_has_come_to_rest_gives_no_push()
    {
        var scroll = new ScrollView();
        Page(new Widget(At.Fill(), "View") { new Image(Colour.White), scroll, new Widget(At.AcrossTop(9000), "Content") });
        Touches.Press(0, new(500, 300));
        Frame();
        Touches.Move(0, new(500, 600));
        Frames(20);
        Touches.Release(0, new(500, 600));
        Frames(10);
        Assert.Equal(300, scroll.Offset.Y, 1f);
    }

    [Fact]
    public void Every_push_of_a_slow_frame_moves_the_list()
    {
        var scroll = new ScrollView();
        Page(new Widget(At.Fill(), "View") { new Image(Colour.White), scroll, new Widget(At.AcrossTop(9000), "Content") });
        for (int i = 0; i < 3; i++)
        {
            Touches.Press(0, new(500, 300));
            Touches.Move(0, new(500, 600));
            Touches.Release(0, new(500, 600));
        }
        Frames(8);
        Assert.True(scroll.Offset.Y > 900);
        Assert.Empty(Touches.Current);
    }

    [Fact]
    public void The_first_way_of_a_finger_decides_which_of_two_lists_moves()
    {
        ScrollView pages = new() { Horizontal = true, Vertical = false }, rows = new();
        var inner = new Widget(At.TopLeft(1000, 1920), "Rows") { new Image(Colour.White), rows, new Widget(At.AcrossTop(9000), "Content") };
        Page(new Widget(At.Fill(), "Pages") { pages, new Widget(At.TopLeft(3000, 1920), "Content") { inner } });
        Drag(new(500, 500), new(30, 300));
        Assert.True(rows.Offset.Y > 250);
        Assert.Equal(0, pages.Offset.X, 1f);
        rows.Stop();
        float before = rows.Offset.Y;
        Drag(new(500, 500), new(-300, 90));
        Assert.True(pages.Offset.X > 250);
        Assert.Equal(before, rows.Offset.Y, 1f);
    }

    [Fact]
    public void A_script_hits_while_the_window_changes_its_size()
    {
        Page(Control(At.BottomRight(60, 60), "Small"));
        new Script(new StringReader(string.Concat(Enumerable.Repeat("tap Small\n", 20)))).Run().RunAlone();
        for (int i = 0; !Application.IsQuitting; i++)
        {
            Screen.SetWindow(540 + i * 7 % 500, 960 + i * 31 % 700);
            Frame();
        }
        Assert.Equal((20, 0), (clicks, Application.ExitCode));
    }

    [Fact]
    public void A_text_field_is_written_in_at_any_place()
    {
        var look = new TextLook(50, Colour.White, Colour.White, Colour.Black);
        var field = new TextField { Longest = 60 };
        var room = new Widget(At.Fill(), "Text") { new Label("", look, TextAlign.Left) };
        Page(new Widget(At.BottomLeft(400, 100), "Field") { new Image(Colour.White), field, room });
        Touches.Press(0, new(200, 50));
        Touches.Release(0, new(200, 50));
        Frames(3);

        void Write(string expected, params KeyStroke[] strokes)
        {
            foreach (var stroke in strokes)
                if (stroke.Key is { } key) Keys.Press(key, stroke.Selects);
                else Keys.Type(stroke.Text);
            Frame(); // all in one: their order must hold
            Assert.Equal(expected, field.Text);
        }
        KeyStroke Type(string text) => new(null, text);
        KeyStroke Shift(KeyCode key) => new(key, Selects: true);

        Write("토끼🐰 <b>", Type("토끼🐰 <b>"));
        Write("토끼! <b>", new(KeyCode.Home), new(KeyCode.Right), new(KeyCode.Right), new(KeyCode.Delete), Type("!"));
        Write("끼토! <b>", new(KeyCode.Home), Shift(KeyCode.Right), new(KeyCode.Cut), new(KeyCode.Right), new(KeyCode.Paste));
        Write("끼토끼토! <b>", new(KeyCode.Home), Shift(KeyCode.Right), Shift(KeyCode.Right), new(KeyCode.Copy), new(KeyCode.Left), new(KeyCode.Paste));
        Write("x", new(KeyCode.SelectAll), Type("x"));
        Write("", new(KeyCode.Erase), new(KeyCode.Erase));

        Write(new('m', 40), Type(new('m', 40)));
        var caret = (Widget)room.Find("Typed/Caret")!;
        Assert.InRange(caret.Rect.WorldRect.X, 380, 400); // the view has followed it
        Write(new('m', 40), new KeyStroke(KeyCode.Home));
        Assert.InRange(caret.Rect.WorldRect.X, 0, 5);
        float letter = new TextBlock("m", look).Size.X;
        Touches.Press(0, new(letter * 2.1f, 50));
        Touches.Release(0, new(letter * 2.1f, 50));
        Frames(3);
        Write("mm|" + new string('m', 38), Type("|"));
    }

    [Fact]
    public void An_unfinished_syllable_is_seen_where_it_is_typed_and_kept_by_whoever_turns_away()
    {
        var field = new TextField();
        var room = new Widget(At.Fill(), "Text") { new Label("", new(50, Colour.White, Colour.White, Colour.Black), TextAlign.Left) };
        Page(new Widget(At.BottomLeft(400, 100), "Field") { new Image(Colour.White), field, room });

        void Tap(Vector2 place)
        {
            Touches.Press(0, place);
            Touches.Release(0, place);
            Frames(3);
        }
        void Compose(string syllable, string seen)
        {
            Keys.Compose(syllable);
            Frame();
            Assert.Equal(seen, room.Find("Typed/Line")!.Get<Label>()!.Text);
        }

        Tap(new(200, 50));
        Keys.Type("토");
        Compose("ㄲ", "토ㄲ");
        Compose("끼", "토끼");
        Assert.Equal("토", field.Text);
        Tap(new(0, 50));
        Compose("산", "산토끼"); // the caret went where the click was, the syllable stayed
        Keys.Compose("");
        Keys.Type("산"); // handed over at the press itself, as some input methods do
        Tap(new(390, 50));
        Compose("굴", "산토끼굴");
        Tap(new(900, 900));
        Assert.Equal("산토끼굴", field.Text);

        field.SelectAll();
        Compose("곰", "곰");
        Application.SetFocused(false);
        Compose("곰", "곰");
        Assert.Equal("곰", field.Text);
    }
}
