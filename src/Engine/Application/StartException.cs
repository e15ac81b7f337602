namespace Engine;

/// <summary>The program cannot run on this machine or with these options; the message says why in one line.</summary>
public sealed class StartException(string message) : Exception(message);
