namespace Server;

/// <summary>A comparison of user groups.</summary>
/// <param name="Id">Told to the game, which notes it in its reports.</param>
/// <param name="Groups">The names of the groups.</param>
/// <param name="WaitForEvent">Users join when they first report this event; without one they join at once.</param>
public sealed record Experiment(int Id, IReadOnlyList<string> Groups, string? WaitForEvent = null);
