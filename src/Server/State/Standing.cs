namespace Server.State;

/// <summary>Whether a user may sign in.</summary>
enum Standing
{
    Active = 0,
    /// <summary>Has left, and may come back.</summary>
    Unregistered = 1,
    Banned = 2,
}
