namespace Brasswick.gRPC;

/// <summary>A handler has forgotten to say what the queue shall do.</summary>
public sealed class NotInvokedException(string message) : Exception(message);
