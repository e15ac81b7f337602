namespace Engine;

/// <summary>
/// A place for adverts. Its events come from another thread, in the order displayed, revenue paid, received reward, hidden; the main thread stands
/// still meanwhile, so that seeded runs repeat.
/// </summary>
public sealed class AdvertUnit(string format, bool hasReward)
{
    const int LongestEvent = 1000;

    /// <summary>The name that the account gives it.</summary>
    public string Id { get; set; } = "";

    public bool IsReady { get; private set; }

    public event Action<AdvertInfo>? Loaded, Displayed, Clicked, RevenuePaid, ReceivedReward, Hidden;

    /// <summary>With the name of the error.</summary>
    public event Action<string>? LoadFailed, DisplayFailed;

    AdvertInfo Info => new(Id, format, "Test network", "", .01);

    public void Load()
    {
        Run().RunAlone();

        async Task Run()
        {
            await Wait.NextFrame();
            IsReady = Adverts.CanLoad;
            if (IsReady) Tell(Loaded, Info);
            else Tell(LoadFailed, "NoFill");
        }
    }

    /// <summary>Shows the advert that was loaded; does nothing when there is none.</summary>
    public void Show()
    {
        if (!IsReady) return;
        IsReady = false;
        Run().RunAlone();

        async Task Run()
        {
            await Wait.NextFrame();
            string? end = Adverts.Showings.Next();
            if (end == Adverts.Fail)
            {
                Tell(DisplayFailed, "NoActivity");
                return;
            }
            Tell(Displayed, Info);
            Tell(RevenuePaid, Info);
            if (end == Adverts.Click) Tell(Clicked, Info);
            end ??= !Host.HasWindow ? Adverts.Watch
                : Adverts.Film is { } film ? await film() ? Adverts.Watch : Adverts.Close
                : await AdvertPage.Show(hasReward, () => Tell(Clicked, Info));
            if (hasReward && end != Adverts.Close) Tell(ReceivedReward, Info);
            Tell(Hidden, Info);
        }
    }

    static void Tell<T>(Action<T>? listeners, T about)
    {
        if (listeners == null) return;
        var heard = new ManualResetEventSlim();
        ThreadPool.UnsafeQueueUserWorkItem(_ =>
        {
            listeners.Raise(about);
            heard.Set();
        }, null);
        heard.Wait(LongestEvent);
    }
}
