/*
 * Opens a window with a test advert and hands its outcome back as a task. Show builds the page and
 * returns that task, OnCreate sets the deadline, and OnUpdate counts down to it. Reaching zero
 * only changes the text: the task completes when Close or OnDestroy runs, and the first result set
 * stands.
 */
namespace Engine;

/// <summary>Fills the screen while an advert would run. The player may leave early; a reward is earned when the countdown is through.</summary>
sealed class AdvertPage : Component
{
    const float Length = 5;

    static readonly Colour sky = Colour.Rgb(0x1F3A5F);

    readonly TaskCompletionSource<string> end = new();
    readonly Label countdown = new("", PlainWindow.Text(44, Colour.White), TextAlign.Left);
    readonly string reward;
    double until;

    AdvertPage(bool hasReward) => reward = hasReward ? "Reward in" : "Ends in";

    public static Task<string> Show(bool hasReward, Action clicked)
    {
        var advert = new AdvertPage(hasReward);
        PlainWindow.Open(advert, new Image(sky),
            new Widget(At.TopLeft(500, 80, 50, 60)) { advert.countdown },
            new Widget(At.Centre(900, 130, y: 120)) { new Label("Your advert here", PlainWindow.Text(90, Colour.White)) },
            new Widget(At.Centre(900, 60, y: 20)) { new Label("This is a test. Nobody is paid.", PlainWindow.Text(36, Colour.White.WithAlpha(.7f))) },
            PlainWindow.Button("Learn more", At.Bottom(500, 120, y: 260), clicked),
            PlainWindow.Button("Close", At.TopRight(220, 90, 50, 55), advert.Close, isStrong: false));
        return advert.end.Task;
    }

    protected override void OnCreate() => until = Time.Real + Length;

    protected override void OnUpdate()
    {
        // Rounds up, so 4.2 left shows 5, and the thanks come only once the deadline that Close
        // compares with is reached.
        int left = (int)Math.Ceiling(until - Time.Real);
        countdown.Text = left > 0 ? $"{reward} {left}" : "Thank you for watching";
    }

    /// <summary>
    /// Answers a waiting caller when the page goes without its button; after Close this changes
    /// nothing.
    /// </summary>
    protected override void OnDestroy() => end.TrySetResult(Adverts.Close);

    void Close()
    {
        // Must come before Destroy, or OnDestroy could answer first and a fully watched advert
        // would earn no reward.
        end.TrySetResult(Time.Real < until ? Adverts.Close : Adverts.Watch);
        Object.Destroy();
    }
}
