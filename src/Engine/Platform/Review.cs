namespace Engine;

/// <summary>Asks the player, in the store's name, to rate the game. First the window is requested, then it is launched.</summary>
public static class Review
{
    const string Rate = "Rate", Later = "Not now", RequestFails = "RequestFails", LaunchFails = "LaunchFails";

    /// <summary>How it goes: Rate, "Not now", RequestFails or LaunchFails. One answer is for both steps.</summary>
    public static StandIn Answers { get; } = new(Rate, Later, RequestFails, LaunchFails);

    static string? given;

    /// <summary>The name of the error; null when the window may be launched.</summary>
    public static async Task<string?> Request()
    {
        await Wait.NextFrame();
        given = Answers.Next();
        return given == RequestFails ? "StoreNotFound" : null;
    }

    /// <summary>The name of the error; null when all went well. What the player chose stays with the store.</summary>
    public static async Task<string?> Launch()
    {
        await Wait.NextFrame();
        if (given == null && Host.HasWindow) await PlainWindow.Ask("Do you like the game?", "Your rating is not sent anywhere.", Rate, Later);
        return given == LaunchFails ? "InternalError" : null;
    }
}
