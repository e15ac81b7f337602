using System.Text;

namespace Engine.Tests;

public sealed class PlatformTests : EngineTest, IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("platform-").FullName;
    readonly List<string> story = [];

    public PlatformTests() => AppPaths.Data = folder;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    T Answer<T>(Task<T> asked)
    {
        Assert.False(asked.IsCompleted); // never within the call
        for (int i = 0; i < 10 && !asked.IsCompleted; i++) Frame();
        return asked.GetAwaiter().GetResult();
    }

    /// <summary>For what needs no frames.</summary>
    static T Result<T>(Task<T> work) => work.GetAwaiter().GetResult();

    sealed class Shopper(List<string> story, bool settles = false) : IStoreListener
    {
        public void Opened(IReadOnlyList<Product> products) => story.Add($"open {string.Join(" ", products.Select(p => p.Id + p.PriceText))}");
        public void OpeningFailed(int reason, string? message) => story.Add($"closed {reason}");
        public void Failed(Product product, PurchaseFailure reason, string? message) => story.Add($"{product.Id} {(int)reason}");

        public bool Bought(Product product)
        {
            story.Add($"{product.Id} bought: {product.Receipt}");
            return settles;
        }
    }

    string[] AtStore(Action act)
    {
        story.Clear();
        act();
        Assert.Empty(story);
        Frames(5);
        return [.. story];
    }

    void OpenStore(bool settles = false)
    {
        Store.Merchant = new(id => id == "a1" ? 4.99m : null, order => $"{order.StoreId} {order.Id} {order.Time}");
        Store.Open([new("a", ProductType.Consumable, "a1"), new("b", ProductType.Consumable, "b1")], new Shopper(story, settles));
    }

    [Fact]
    public void A_payment_stays_open_through_a_crash_until_it_is_confirmed()
    {
        Assert.Equal(["open a$4.99 b"], AtStore(() => OpenStore()));
        string bought = Assert.Single(AtStore(() => Store.Purchase(Store.Products[0])));
        Assert.StartsWith("a bought: a1 ORDER-", bought);
        Assert.Equal(["a 1"], AtStore(() => Store.Purchase(Store.Products[0])));

        Loop.Reset();
        Assert.Equal(["open a$4.99 b", bought], AtStore(() => OpenStore()));
        Assert.Equal(("1", "1"), (Dump.Read("store.paid"), Dump.Read("store.open")));
        Store.Confirm(Store.Products[0]);
        Loop.Reset();
        Assert.Equal(("1", "0"), (Dump.Read("store.paid"), Dump.Read("store.open")));
        Assert.Equal(["open a$4.99 b"], AtStore(() => OpenStore(settles: true)));
        Assert.Single(AtStore(() => Store.Purchase(Store.Products[0])));
        Assert.Null(Store.Products[0].Receipt);
        Assert.Single(AtStore(() => OpenStore()));
    }

    [Fact]
    public void A_purchase_can_fail_in_every_way_and_so_can_the_opening()
    {
        AtStore(() => OpenStore());
        Store.Purchases.Answer("Cancel", "Decline", "DuplicateTransaction", "Buy");
        foreach (string end in (string[])["a 4", "a 5", "a 6"]) Assert.Equal([end], AtStore(() => Store.Purchase(Store.Products[0])));
        Assert.Equal(["b 2"], AtStore(() => Store.Purchase(Store.Products[1])));
        Assert.Equal(["a 1", "a bought"], AtStore(() =>
        {
            Store.Purchase(Store.Products[0]);
            Store.Purchase(Store.Products[0]);
        }).Select(line => line.Split(':')[0]).Order());
        Store.Openings.Answer("NoProducts");
        Assert.Equal(["closed 1"], AtStore(() => OpenStore()));
        Assert.Throws<ArgumentException>(() => Store.Purchases.Answer("Perhaps"));
    }

    [Fact]
    public void Adverts_tell_their_story_in_order_from_another_thread()
    {
        var unit = Adverts.Rewarded;
        void Hear(string what) => story.Add(MainThread.IsCurrent ? $"{what} on the main thread" : what);
        unit.Displayed += _ => Hear("displayed");
        unit.RevenuePaid += _ => Hear("paid");
        unit.Clicked += _ => Hear("clicked");
        unit.ReceivedReward += _ => Hear("reward");
        unit.Hidden += _ => Hear("hidden");
        unit.LoadFailed += _ => Hear("not loaded");
        unit.DisplayFailed += _ => Hear("not displayed");
        string[] Show(string end)
        {
            story.Clear();
            Adverts.Showings.Answer(end);
            unit.Load();
            Frames(2);
            unit.Show();
            unit.Show();
            Assert.Empty(story);
            Frames(2);
            return [.. story];
        }
        Assert.Equal(["displayed", "paid", "reward", "hidden"], Show("Watch"));
        Assert.Equal(["displayed", "paid", "hidden"], Show("Close"));
        Assert.Equal(["displayed", "paid", "clicked", "reward", "hidden"], Show("Click"));
        Assert.Equal(["not displayed"], Show("Fail"));
        Adverts.CanLoad = false;
        unit.Load();
        Frames(2);
        Assert.Equal("not loaded", story[^1]);
        Assert.False(unit.IsReady);
    }

    [Fact]
    public void Accounts_stay_the_same_and_differ_between_companies()
    {
        var (end, first) = Answer(SignIn.With("One"));
        Assert.Equal((SignInEnd.Success, 32), (end, first!.Length));
        Assert.NotEqual(first, Answer(SignIn.With("Two")).Account);
        Loop.Reset();
        Assert.Equal(first, Answer(SignIn.With("One")).Account);
        SignIn.Answers.Answer("NoBrowser", "Cancel");
        Assert.Equal((SignInEnd.NoBrowser, null), Answer(SignIn.With("One")));
        Assert.Equal((SignInEnd.Failed, null), Answer(SignIn.With("One")));
    }

    [Fact]
    public void The_social_network_gives_a_picture_after_a_login()
    {
        SocialNetwork.Initialize().RunAlone();
        Frames(2);
        Assert.NotNull(Answer(SocialNetwork.Get("/me/picture?type=large")).Error);
        Assert.True(Answer(SocialNetwork.LogIn("public_profile")));
        Assert.NotNull(SocialNetwork.Token);
        Assert.StartsWith("https://", (string?)Answer(SocialNetwork.Get("/me/picture?type=large")).Data!["data"]!["url"]);
        SocialNetwork.LogOut();
        Assert.Null(SocialNetwork.Token);
    }

    [Fact]
    public void Notifications_are_shown_when_they_are_due_and_end_with_the_program()
    {
        Notification Later(int seconds) => new("c", "title", $"{seconds}", "", "", DateTimeOffset.FromUnixTimeMilliseconds(Clock.UtcMilliseconds).AddSeconds(seconds));
        Notifications.Schedule(Later(10));
        Notifications.Schedule(Later(20));
        Clock.Advance(15);
        Notifications.ShowDue();
        Assert.Equal("10", Assert.Single(Notifications.Shown.Entries).Text);
        Notifications.CancelAll();
        Clock.Advance(15);
        Notifications.ShowDue();
        Assert.Equal(1, Notifications.Shown.Count);
        Notifications.Schedule(Later(10));
        Loop.Reset();
        Assert.Empty(Notifications.Planned);
    }

    [Fact]
    public void A_server_on_this_machine_is_always_within_reach()
    {
        foreach (string here in (string[])["127.0.0.1", "::1", "localhost"])
        {
            Network.Server = here;
            Assert.True(Network.IsReachable);
        }
        Network.IsCutOff = true;
        Assert.False(Network.IsReachable || Network.IsLocalLink);
    }

    [Theory]
    [InlineData("https://example.com/terms?x=1", true)]
    [InlineData("mailto:help@example.com?subject=&body=", true)]
    [InlineData("http://example.com/terms", false)]
    [InlineData("https://example.com.evil.org/", false)]
    [InlineData("https://example.com@evil.org/", false)]
    [InlineData("mailto:other@example.com", false)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("xdg-open", false)]
    public void Only_addresses_from_the_settings_are_opened(string address, bool opens)
    {
        Links.Allow("https://example.com/");
        Links.Allow("mailto:help@example.com");
        Assert.Throws<ArgumentException>(() => Links.Allow("file:///"));
        Assert.Equal(opens, Links.Open(address));
        Assert.Equal(opens ? 1 : 0, Links.Opened.Count);
    }

    [Fact]
    public void Reports_keep_the_values_of_their_moment()
    {
        Dictionary<string, object?> values = new() { ["b"] = 1.5, ["a"] = null };
        Recorder.Analytics.Send("START", values);
        values.Clear();
        Recorder.Analytics.Send("END");
        Assert.Equal(["START b=1.5, a=", "END "], Recorder.Analytics.Reports.Entries.Select(report => $"{report}"));
    }

    /// <summary>The stopwatch stands still while a machine sleeps, on most systems.</summary>
    [Fact]
    public void The_clock_counts_at_least_what_the_stopwatch_counts()
    {
        double stopwatch = System.Diagnostics.Stopwatch.GetElapsedTime(0).TotalSeconds;
        Assert.InRange(SystemClock.SinceBoot(), stopwatch, DateTimeOffset.UtcNow.ToUnixTimeSeconds() / 2.0);
    }

    [Fact]
    public void The_device_keeps_its_id_and_names_its_language()
    {
        string id = Device.Id;
        Loop.Reset();
        Assert.Equal((id, 32), (Device.Id, id.Length));
        Assert.Equal(
            [
                SystemLanguage.German, SystemLanguage.ChineseTraditional, SystemLanguage.ChineseTraditional, SystemLanguage.ChineseSimplified,
                SystemLanguage.Norwegian, SystemLanguage.Unknown,
            ],
            new[] { ("de", "AT"), ("zh", "HK"), ("zh-Hant", "TW"), ("zh", "CN"), ("nb", null), (null, null) }
                .Select(name => Device.LanguageOf(name.Item1, name.Item2)));
    }

    [Fact]
    public void Web_answers_come_with_their_status_and_never_too_large_or_late()
    {
        using var server = WebListener.Start(call =>
        {
            string path = call.Request.Url!.AbsolutePath;
            if (path == "/late") return;
            call.Response.StatusCode = path == "/missing" ? 404 : 200;
            string body = path == "/large" ? new('x', Web.LongestText + 1)
                : $"{call.Request.ContentType} {call.Request.Headers["api-key"]} {new StreamReader(call.Request.InputStream).ReadToEnd()}";
            call.Response.Close(Encoding.UTF8.GetBytes(body), willBlock: false);
        }, out string address);
        (bool, int, int) Get(string path)
        {
            var answer = Result(Web.Get(address + path, seconds: path == "late" ? .1 : 10));
            return (answer.Succeeded, answer.Status, Math.Min(answer.Body.Length, 1));
        }
        var posted = Result(Web.Post(address, "{\"é\":1}", [new("api-key", "k")]));
        Assert.Equal((true, 200, "application/json k {\"é\":1}"), (posted.Succeeded, posted.Status, posted.Text));
        Assert.Equal((false, 404, 1), Get("missing"));
        Assert.Equal((false, 200, 0), Get("large"));
        Assert.Equal((false, 0, 0), Get("late"));
        server.Stop();
        Assert.Equal((false, 0, 0), Get("gone"));
    }

    [Fact]
    public void A_second_game_on_the_same_folder_is_refused_and_the_last_settings_are_kept()
    {
        Host.Patience = .1;
        using (new FileStream(Path.Combine(folder, "in-use"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None))
            Assert.Equal(Host.FolderInUse, Host.Run(new() { Windowless = true }, () => story.Add("started")));
        Assert.Empty(story);

        Host.Patience = 3;
        var closing = new FileStream(Path.Combine(folder, "in-use"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
        Task.Delay(500).ContinueWith(_ => closing.Dispose());
        Assert.Equal(4, Host.Run(new() { Windowless = true }, () =>
        {
            Application.PauseChanged += paused => story.Add($"pause {paused}");
            Application.Quitting += () => Preferences.Set("last", story.Count);
            Application.Quit(4);
        }));
        Preferences.Forget();
        Assert.Equal(1, Preferences.Get("last", 0));
    }
}
