using System.Net;
using System.Net.NetworkInformation;

namespace Engine;

/// <summary>Whether the server can be reached, as far as this machine knows. Cheap enough to ask every frame.</summary>
public static class Network
{
    static readonly Lazy<bool> watched = new(Watch);
    static volatile bool hasLink;
    static string server = "";

    /// <summary>The server's host name or address. One on this machine is within reach without any network.</summary>
    public static string Server
    {
        get => server;
        set
        {
            server = value;
            IsServerHere = IsThisMachine(value);
        }
    }

    /// <summary>Whether the server runs on this machine.</summary>
    public static bool IsServerHere { get; private set; }

    /// <summary>Behaves as if the cable were out.</summary>
    public static bool IsCutOff { get; set; }

    public static bool IsReachable => !IsCutOff && (IsServerHere || watched.Value && hasLink);

    /// <summary>Whether the way leads over a local network, which costs nothing. A desktop has no other.</summary>
    public static bool IsLocalLink => IsReachable;

    static Network() => StaticState.OnReset(() => (Server, IsCutOff) = ("", false), outlivesRestart: true);

    static bool Watch()
    {
        NetworkChange.NetworkAddressChanged += (_, _) => hasLink = NetworkInterface.GetIsNetworkAvailable();
        hasLink = NetworkInterface.GetIsNetworkAvailable();
        return true;
    }

    static bool IsThisMachine(string host)
    {
        if (host.Equals("localhost", StringComparison.OrdinalIgnoreCase) || host.Equals(Environment.MachineName, StringComparison.OrdinalIgnoreCase)) return true;
        if (!IPAddress.TryParse(host, out var address)) return false;
        return IPAddress.IsLoopback(address) || NetworkInterface.GetAllNetworkInterfaces()
            .SelectMany(link => link.GetIPProperties().UnicastAddresses).Any(own => own.Address.Equals(address));
    }
}
