using System.Net;
using System.Security.Cryptography.X509Certificates;
using System.Text.Json.Serialization;

namespace Server;

/// <summary>How a server runs. Everything but the folder has a value that suits the game's own server.</summary>
public sealed record GameServerSettings
{
    /// <summary>Keeps the database, the served design data and the logs. Made readable by its owner alone.</summary>
    public required string DataFolder { get; init; }

    /// <summary>The design database that comes with the game.</summary>
    public string DesignDatabase { get; init; } = Path.Combine(AppContext.BaseDirectory, "specdata");

    /// <summary>Serves these data instead of the design database.</summary>
    [JsonIgnore] public DesignDocument? Design { get; init; }

    /// <summary>Nothing proves that a caller owns an account, so only this machine is let in unless told otherwise.</summary>
    public string BindAddress { get; init; } = IPAddress.Loopback.ToString();

    /// <summary>0 takes any free port and keeps it while the program runs.</summary>
    public int GrpcPort { get; init; }
    public int HttpPort { get; init; }

    /// <summary>A PKCS #12 file, for a server that others reach over a network.</summary>
    public string? Certificate { get; init; }
    public string? CertificatePassword { get; init; }

    public int SessionDays { get; init; } = 30;

    /// <summary>Older games must update.</summary>
    public Version? MinVersion { get; init; }

    /// <summary>Older games are told of an update.</summary>
    public Version? CurrentVersion { get; init; }

    public bool Maintenance { get; init; }

    /// <summary>The number of the next new user, where a demonstration needs a certain one.</summary>
    public uint? NextUserId { get; init; }

    /// <summary>Shared with the simulated store, in hexadecimal digits. By default a random key is made and kept in the data folder.</summary>
    public string? ReceiptKey { get; init; }

    /// <summary>Stands before the event records when their hash is made.</summary>
    public string CollectorSalt { get; init; } = "";

    /// <summary>Who asks for a test group must know it.</summary>
    public string AppToken { get; init; } = "";

    /// <summary>The experiment that users are divided for.</summary>
    public Experiment? Experiment { get; init; }

    /// <summary>The most gold that a stage may hold beside its reward.</summary>
    public uint MaxExtraGold { get; init; } = 5000;
    public uint ImportGoldMax { get; init; } = ImportLimits.Gold;
    public uint ImportBoosterMax { get; init; } = ImportLimits.Booster;

    /// <summary>Where profile pictures may be fetched from. Without hosts every picture becomes one of the server's portraits.</summary>
    public IReadOnlyList<string> PictureHosts { get; init; } = [];

    /// <summary>Lets developers give themselves items and chat without a guild.</summary>
    public bool DeveloperCalls { get; init; }

    /// <summary>Opens the address that sets faults and switches from outside.</summary>
    public string? ControlToken { get; init; }

    internal X509Certificate2? LoadCertificate() =>
        Certificate is null ? null : X509CertificateLoader.LoadPkcs12FromFile(Certificate, CertificatePassword);
}
