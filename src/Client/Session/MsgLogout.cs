namespace Brasswick.gRPC;

/// <summary>Nobody is signed in any more: nothing of the account may stay on the device.</summary>
public sealed class MsgLogout;
