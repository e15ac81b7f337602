namespace Server;

/// <summary>A picture as it is stored and handed out.</summary>
sealed record Picture(string Type, byte[] Content);
