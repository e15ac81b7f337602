using Engine;

namespace Zanth.Module;

/// <summary>Asks the player for a review in the store's own window, or opens the store's page when it can't show one.</summary>
public sealed class InAppReview
{
    /// <summary>Where the store's pages are; empty when the game is in no store.</summary>
    public static string StoreHost { get; set; } = "";

    Action? _callback;

    /// <param name="callback">Called once, when the attempt is over.</param>
    public void RequestReview(Action? callback = null)
    {
        _callback = callback;
        Review().RunAlone();
    }

    /// <summary>Opens the game's page in the store.</summary>
    public static void ReviewException()
    {
        var address = $"{StoreHost}/store/apps/details?id={Application.Identifier}";
        if (StoreHost != "" && !address.Contains("FIX_ME")) Links.Open(address);
    }

    async Task Review()
    {
        await Wait.NextFrame();
        if (await Engine.Review.Request() is { } refused) Fail("RequestReviewFlow", refused);
        else if (await Engine.Review.Launch() is { } failed) Fail("LaunchReviewFlow", failed);
        _callback?.Invoke();
    }

    static void Fail(string step, string error)
    {
        Log.Error($"{step} error : {error}");
        ReviewException();
    }
}
