using System.Numerics;

namespace Engine;

/// <summary>One page for each stand-in, with buttons for what a game asks of it and the answers below.</summary>
static class PlatformShowcases
{
    static readonly List<string> story = [];

    [Showcase("store")]
    static SceneObject ShowStore()
    {
        var listener = new Shopper();
        Store.Merchant = new(id => id == "sold-out" ? null : 4.99m, order => $"receipt of {order.Id}");
        void Open() => Store.Open([new("coins", ProductType.Consumable, "coins"), new("sold-out", ProductType.Consumable, "sold-out")], listener);
        void With(int product, Action<Product> call)
        {
            if (Store.Products.Count > product) call(Store.Products[product]);
            else Tell("The store is closed.");
        }
        return Page("Store",
            ("Open", Open),
            ("Buy coins", () => With(0, Store.Purchase)),
            ("Buy what is sold out", () => With(1, Store.Purchase)),
            ("Confirm coins", () => With(0, Store.Confirm)));
    }

    sealed class Shopper : IStoreListener
    {
        public void Opened(IReadOnlyList<Product> products) => Tell($"Open with {string.Join(", ", products.Select(p => $"{p.Id} {p.PriceText}"))}");
        public void OpeningFailed(int reason, string? message) => Tell($"Not open: {reason} {message}");
        public void Failed(Product product, PurchaseFailure reason, string? message) => Tell($"{product.Id}: {reason} {message}");

        public bool Bought(Product product)
        {
            Tell($"{product.Id}: {product.Receipt}");
            return false;
        }
    }

    [Showcase("adverts")]
    static SceneObject ShowAdverts()
    {
        foreach (var (name, unit) in new[] { ("Rewarded", Adverts.Rewarded), ("Interstitial", Adverts.Interstitial) })
        {
            void Hear(string what) => MainThread.Post(() => Tell($"{name} {what}"));
            unit.Loaded += _ => Hear("loaded");
            unit.LoadFailed += error => Hear($"not loaded: {error}");
            unit.Displayed += _ => Hear("displayed");
            unit.DisplayFailed += error => Hear($"not displayed: {error}");
            unit.Clicked += _ => Hear("clicked");
            unit.RevenuePaid += advert => Hear($"paid ${advert.Revenue}");
            unit.ReceivedReward += _ => Hear("received reward");
            unit.Hidden += _ => Hear("hidden");
        }
        return Page("Adverts",
            ("Load rewarded", Adverts.Rewarded.Load),
            ("Load interstitial", Adverts.Interstitial.Load),
            ("Show rewarded", Adverts.Rewarded.Show),
            ("Show interstitial", Adverts.Interstitial.Show));
    }

    [Showcase("sign-in")]
    static SceneObject ShowSignIn()
    {
        async Task In(string company)
        {
            var (end, account) = await SignIn.With(company);
            Tell($"{company}: {end} {account}");
        }
        async Task Picture()
        {
            var (error, data) = await SocialNetwork.Get("/me/picture?type=large&redirect=false");
            Tell(error ?? data!.ToJsonString());
        }
        SocialNetwork.Initialize().RunAlone();
        return Page("Sign-in",
            ("First company", () => In("First").RunAlone()),
            ("Second company", () => In("Second").RunAlone()),
            ("Social network", () => SocialNetwork.LogIn("public_profile").ContinueWith(login => Tell($"Logged in: {login.Result}"),
                TaskScheduler.FromCurrentSynchronizationContext())),
            ("Picture", () => Picture().RunAlone()));
    }

    [Showcase("machine")]
    static SceneObject ShowMachine()
    {
        async Task Rate() => Tell(await Review.Request() ?? await Review.Launch() ?? "Reviewed");
        Links.Allow("https://example.com");
        void Describe()
        {
            Tell($"{Device.Model}, {Device.System}, {Device.Language}");
            Tell($"{Device.Processor}, {Device.ProcessorCount} × {Device.ProcessorMegahertz} MHz, {Device.MemoryMegabytes} MB");
            Tell($"{Device.Graphics}");
            Tell($"Network: {Network.IsReachable}; {Device.Id}");
        }
        void Notify() =>
            Notifications.Schedule(new("Test", Application.Identifier, "Three seconds are over.", "", "", DateTimeOffset.UtcNow.AddSeconds(3)));
        return Page("Machine",
            ("Describe", Describe),
            ("Review", () => Rate().RunAlone()),
            ("Notify in 3 s", Notify),
            ("Open a page", () => Tell($"Opened: {Links.Open("https://example.com/page")}")));
    }

    static void Tell(string line)
    {
        story.Add(line);
        if (story.Count > 14) story.RemoveAt(0);
        if (Scenes.FindObject("Story")?.Get<Label>() is { } label) label.Text = string.Join('\n', story);
    }

    static Widget Page(string title, params ReadOnlySpan<(string Text, Action Do)> buttons)
    {
        story.Clear();
        var grid = new Widget(At.Top(980, 0, y: 200), "Buttons") { new Grid(2, new Vector2(478, 120), 24) };
        foreach (var (text, act) in buttons) grid.Add(PlainWindow.Button(text, At.Group(478, 120), act));
        return new Widget(At.Fill(), "Page")
        {
            new Canvas(),
            new Image(PlainWindow.Quiet),
            new Widget(At.Top(980, 100, y: 60)) { new Label(title, PlainWindow.Text(64, PlainWindow.Ink)) },
            grid,
            new Widget(At.Fill(50, 640, 50, 60), "Story") { new Label("", PlainWindow.Text(32, PlainWindow.Ink), TextAlign.Left, wraps: true) { Anchor = 1 } },
        };
    }
}
