namespace Engine;

/// <summary>A message to the player while the game is in the background.</summary>
public sealed record Notification(string Channel, string Title, string Text, string SmallIcon, string LargeIcon, DateTimeOffset Time);
