using System.Numerics;

namespace Engine.Tests;

/// <summary>What a canvas asks of the graphics card, told without one.</summary>
public class DrawingTests : EngineTest
{
    static readonly TextLook look = new(40, Colour.White, Colour.Rgb(0xFFE9A8), Colour.Rgb(0x4A2B58), .2f, .08f);
    readonly QuadBatch batch = new();

    static Canvas Page(params ReadOnlySpan<SceneObject> content)
    {
        var canvas = new Canvas();
        var page = new Widget(At.Fill(), "Page") { canvas };
        foreach (var part in content) page.Add(part);
        page.Place();
        return canvas;
    }

    /// <summary>Returns the number of draw calls.</summary>
    int Draw(Canvas canvas)
    {
        int before = batch.Calls;
        batch.Begin(null, Screen.Area, Matrix4x4.Identity);
        batch.Draw(canvas);
        batch.Flush();
        return batch.Calls - before;
    }

    /// <summary>No frame passes while they paint: it would be thousands, and a picture that nobody sees for so long is forgotten.</summary>
    void AwaitPainters()
    {
        while (Painting.AreAtWork) Thread.Sleep(1);
        Frame();
    }

    [Fact]
    public void Texts_that_change_in_every_frame_show_at_once_share_a_draw_call_and_cost_nothing_that_stays()
    {
        Label[] counters = [new("", look), new("", look.At(31)), new("", look with { Drop = 0 })];
        var page = Page([.. counters.Select(label => new Widget(At.Centre(300, 60)) { label })]);
        Assert.Equal(0, Draw(page));
        int sheets = 0;
        for (int i = 0; i < 5000; i++)
        {
            foreach (var label in counters) label.Text = $"{i * 7:N0}";
            Frame();
            Assert.Equal(1, Draw(page));
            if (i == 1000) sheets = Stamps.Sheets;
        }
        Assert.Equal(sheets, Stamps.Sheets);
    }

    [Fact]
    public void Letters_that_nobody_sees_make_room_for_others()
    {
        var label = new Label("", look);
        var page = Page(new Widget(At.Centre(1000, 300)) { label });
        int most = 0;
        for (int size = 20; size < 300; size++)
        {
            (label.Text, label.Look) = ("Toys 0123456789 가나다라", look.At(size));
            Frame();
            Draw(page);
            most = Math.Max(most, Stamps.Sheets);
        }
        Assert.InRange(most, 1, 4);
    }

    [Fact]
    public void A_button_stays_in_sight_while_its_pressed_picture_is_painted()
    {
        static Art Button(string name, float height) => new(name, 90, height, canvas => canvas.Clear()) { Slice = Borders.Sides(20) };
        var image = new Image(Button("Up", 60));
        var page = Page(new Widget(At.Centre(300, 60)) { image });
        Draw(page);
        AwaitPainters();
        Assert.Equal(1, Draw(page));
        image.Art = Button("Down", 60);
        Assert.Equal(1, Draw(page));
        image.Art = Button("Another shape", 30);
        Assert.Equal(0, Draw(page));
    }

    [Fact]
    public void All_that_is_on_a_greyed_widget_is_grey_like_it_and_nothing_beside_it()
    {
        static Widget Button() => new(At.Fill()) { new Image(Colour.White), new Widget(At.Fill(), "Icon") { new Image(Colour.White) } };
        Assert.Equal(1, Draw(Page(Button().With(new Greyed()))));
        Assert.Equal(2, Draw(Page(Button().With(new Greyed()), Button())));
    }

    [Fact]
    public void What_comes_whole_waits_for_its_last_picture_but_not_for_ever()
    {
        using var brush = new ManualResetEventSlim();
        Canvas Whole(string name) => Page(new Widget(At.Fill())
        {
            new CanvasGroup { ComesWhole = true }, new Image(Colour.White),
            new Widget(At.Fill()) { new Image(new Art(name, 90, 60, canvas => { brush.Wait(); canvas.Clear(); })) },
        });
        var (patient, late) = (Whole("Patient"), Whole("Late"));
        Assert.Equal((0, 0), (Draw(patient), Draw(late)));
        Frames(40);
        Assert.Equal((1, 1), (Draw(late), Draw(late))); // a frame that is drawn twice looks the same twice
        brush.Set();
        AwaitPainters();
        Assert.Equal((2, 2), (Draw(patient), Draw(patient)));
    }

    [Fact]
    public void What_came_whole_has_its_next_pictures_ready()
    {
        Widget shut = new(At.Centre(90, 60)) { new Image(new Art("Shut", 90, 60, canvas => canvas.Clear())) },
            open = new(At.Centre(90, 60)) { new Image(new Art("Open", 90, 60, canvas => canvas.Clear())) };
        open.Active = false;
        var page = Page(new Widget(At.Fill()) { new CanvasGroup { ComesWhole = true }, shut, open });
        for (int i = 0; i < 3; i++)
        {
            Draw(page);
            AwaitPainters();
        }
        (shut.Active, open.Active) = (false, true);
        Assert.Equal(1, Draw(page));
    }

    [Fact]
    public void Words_come_with_the_button_on_which_they_stand()
    {
        var art = new Art("Awaited", 90, 60, canvas => canvas.Clear());
        var page = Page(new Widget(At.Centre(300, 60)) { new Image(art), new Widget(At.Fill()) { new Label("Play", look) } });
        Assert.Equal(0, Draw(page));
        AwaitPainters();
        Assert.Equal(2, Draw(page));

        var broken = new Art("Broken", 90, 60, _ => throw new InvalidOperationException("no brush"));
        page = Page(new Widget(At.Centre(300, 60)) { new Image(broken), new Label("Play", look) });
        Assert.Equal(0, Draw(page));
        AwaitPainters();
        Assert.Equal(1, Draw(page));
        TakeOut("no brush");
    }

    [Fact]
    public void A_resting_page_makes_no_garbage()
    {
        var art = new Art("Field", 90, 90, canvas => canvas.Clear()) { Slice = Borders.All(20) };
        var page = Page(
            new Widget(At.Fill()) { new Image(art), new Label("Play <color=red>on</color>", look), new Greyed() },
            new Widget(At.Centre(300, 300)) { new Mask(), new CanvasGroup { Alpha = .5f }, new Image(art) { Filling = Filling.Clockwise, Fill = .4f } });
        Draw(page);
        AwaitPainters();
        for (int i = 0; i < 100; i++)
        {
            Frame();
            Draw(page);
        }
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++) Draw(page);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }
}
