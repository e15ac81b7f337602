using System.Numerics;
using Engine;

/// <summary>
/// Pages as wide as the screen. The chosen one comes to lie right beside the present one, whatever tabs are between them, and both glide by one
/// width. As long as they are far from their place they take no touches, and once they have arrived only the chosen page is drawn.
/// </summary>
public sealed class Pager : Component
{
    const float SmoothTime = .1f, Far = 30, Arrived = 1;

    readonly Widget[] pages;
    readonly Widget strip = new(At.Fill(), "Pages"), blocker = new(At.Fill(), "Block") { new Image(Colour.Clear) };
    int target;
    float velocity;

    /// <param name="home">The page that is in sight at first.</param>
    Pager(int home, Widget[] pages)
    {
        (this.pages, target) = (pages, home);
        foreach (var (i, page) in pages.Index())
        {
            Place(page, i - home);
            strip.Add(page.With(new Canvas { HasOwnOrder = false, IsVisible = i == home }));
        }
    }

    public static Widget Build(out Pager pager, int home, params Widget[] pages)
    {
        pager = new(home, pages);
        return new Widget(At.Fill(), "Pager") { pager, pager.strip, pager.blocker };
    }

    public void GoTo(int page)
    {
        int side = Math.Sign(page - target);
        target = page;
        foreach (var one in pages)
        {
            float place = one.Rect.AnchorMin.X - side;
            Place(one, place);
            if (place == 0) one.Get<Canvas>()!.IsVisible = false; // the chosen one takes its place
        }
        Place(pages[page], 0);
        pages[page].Get<Canvas>()!.IsVisible = true;
        strip.Rect.AnchoredPosition += new Vector2(side * strip.Rect.Width, 0);
        pages[page].Get<ILobbyPage>()?.Show();
    }

    /// <param name="place">Screens to the right of the middle.</param>
    static void Place(Widget page, float place) => (page.Rect.AnchorMin, page.Rect.AnchorMax) = (new(place, 0), new(place + 1, 1));

    protected override void OnUpdate()
    {
        float x = strip.Rect.AnchoredPosition.X, way = MathF.Abs(x);
        blocker.Active = way > Far;
        if (way < Arrived)
            foreach (var (i, page) in pages.Index()) page.Get<Canvas>()!.IsVisible = i == target;
        if (x != 0) strip.Rect.AnchoredPosition = new(Smooth.Damp(x, 0, ref velocity, SmoothTime), 0);
    }
}
