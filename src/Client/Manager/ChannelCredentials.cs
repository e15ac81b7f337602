namespace Brasswick.gRPC;

/// <summary>How the connection is protected.</summary>
public enum ChannelCredentials
{
    Insecure = 0,
    SecureSSL = 1,
}
