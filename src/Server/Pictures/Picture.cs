namespace Server;

/// <summary>A picture as it is stored and handed out.</summary>
internal sealed record Picture(string Type, byte[] Content);
