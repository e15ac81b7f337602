// Starts and game days.
public static partial class LogManager
{
    /// <summary>A player is here, today for the first time or again.</summary>
    public static void LOGIN() => Report(nameof(LOGIN));
}
