using Engine;

/// <summary>
/// Pages side by side, each as wide as the screen. The strip glides to the chosen one; as long as it is far from there it takes no touches, and
/// once it has arrived only that page is drawn.
/// </summary>
public sealed class Pager : Component
{
    const float SmoothTime = .1f, Far = 30, Arrived = 1;

    readonly int home;
    readonly Widget[] pages;
    readonly Widget strip = new(At.Fill(), "Pages"), blocker = new(At.Fill(), "Block") { new Image(Colour.Clear) };
    int target;
    float velocity;

    /// <param name="home">The page that is in sight at first.</param>
    Pager(int home, Widget[] pages)
    {
        (this.home, this.pages, target) = (home, pages, home);
        foreach (var (i, page) in pages.Index())
        {
            page.Rect.AnchorMin = new(i - home, 0);
            page.Rect.AnchorMax = new(i - home + 1, 1);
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
        target = page;
        foreach (var one in pages) one.Get<Canvas>()!.IsVisible = true;
        pages[page].Get<ILobbyPage>()?.Show();
    }

    protected override void OnUpdate()
    {
        float goal = (home - target) * strip.Rect.Width, x = strip.Rect.AnchoredPosition.X, way = MathF.Abs(x - goal);
        blocker.Active = way > Far;
        if (way < Arrived)
            foreach (var (i, page) in pages.Index()) page.Get<Canvas>()!.IsVisible = i == target;
        if (x != goal) strip.Rect.AnchoredPosition = new(Smooth.Damp(x, goal, ref velocity, SmoothTime), 0);
    }
}
