namespace Brasswick.gRPC;

/// <summary>Who has accepted a sign-in.</summary>
public enum AuthenticateType
{
    /// <summary>The client itself, to play on without the server.</summary>
    Fake = 0,
    Real = 1,
}
