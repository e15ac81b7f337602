using System.Globalization;

namespace Brasswick.gRPC;

/// <summary>What the game gives the client to start with.</summary>
public sealed class GrpcInitializeParam
{
    /// <summary>The server's host name, without a scheme.</summary>
    public string Url { get; set; } = "";

    public int Port { get; set; }

    public ChannelCredentials ChannelCredentials { get; set; }

    public bool EnabledLog { get; set; }

    /// <summary>Seconds that the server has for an answer.</summary>
    public double Deadline { get; set; } = 5;

    /// <summary>The game's version: three numbers with dots between them.</summary>
    public string BundleVersion { get; set; } = "";

    public StoreMap Store { get; set; }

    public IGrpcResponseHandler? GrpcResponseHandler { get; set; }

    public IGrpcMessageParser? GrpcMessageParser { get; set; }

    public IGrpcResponseStatusCode? GrpcResponseStatusCode { get; set; }

    public IGrpcPopup? GrpcPopup { get; set; }

    /// <summary>Whether the server offers two sets of game data side by side.</summary>
    public bool EnabledGameSpecAb { get; set; }

    internal IReadOnlyList<GrpcInterceptor>? Interceptors { get; set; }

    internal IGrpcDateTimeOffset? DateTimeOffset { get; set; }

    internal void Validate()
    {
        Check(!string.IsNullOrEmpty(Url), "URL은 null이거나 비어 있을 수 없습니다");
        Check(Port >= 1, "Port는 0보다 커야 합니다");
        Check(!string.IsNullOrEmpty(BundleVersion), "BundleVersion은 빈 문자열일 수 없습니다.");
        var version = BundleVersion.Split('.');
        Check(version.Length == 3, "BundleVersion은 x.x.x 형태의 Semantic Version이어야 합니다");
        for (var i = 0; i < version.Length; i++)
        {
            Check(int.TryParse(version[i], CultureInfo.InvariantCulture, out _), $"${i + 1}번째 버전에 숫자가 아닌 값이 있습니다.");
            Check(!version[i].Contains(' '), $"${i + 1}번째 숫자에 공백이 있습니다.");
        }
        Check(Store != StoreMap.Unspecified, "Store는 유효한 값이어야 합니다");
        Check(GrpcResponseHandler != null, "GrpcResponseHandler는 null일 수 없습니다");
        Check(GrpcMessageParser != null, "GrpcMessageParser는 null일 수 없습니다");
        Check(GrpcResponseStatusCode != null, "GrpcResponseStatusCode는 null일 수 없습니다");
        Check(GrpcPopup != null, "GrpcPopup은 null일 수 없습니다");
        Check(Deadline > 0, "Deadline은 0보다 커야 합니다");
    }

    static void Check(bool holds, string message)
    {
        if (!holds) throw new ArgumentException(message);
    }
}
