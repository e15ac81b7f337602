namespace Server;

/// <summary>What the server remembers of one call. Secrets and the texts of players never get in.</summary>
public sealed class CallRecord
{
    const string Package = "/tech.velmo.v1.";
    const int LongestNote = 4096;

    public DateTimeOffset Arrival { get; init; }
    /// <summary>The service and the method, as in "MainStageService/Clear".</summary>
    public required string Rpc { get; init; }
    public string? Player { get; internal set; }
    public string? RequestId { get; internal set; }
    public string? TraceId { get; internal set; }
    /// <summary>The time for which the call counted, Unix seconds.</summary>
    public uint Time { get; internal set; }
    public uint ServerTime { get; internal set; }
    /// <summary>The items that the client expected the call to touch.</summary>
    public IReadOnlySet<int>? Predicted { get; internal set; }
    public uint Code { get; internal set; }
    public double Milliseconds { get; internal set; }
    /// <summary>What was given and taken, as in "+100001:50=150 -100002:1=4 ~100002".</summary>
    public string? Flow { get; internal set; }
    /// <summary>The request was answered before and got the same answer again.</summary>
    public bool Repeated { get; internal set; }
    /// <summary>The fault that a test or a developer had set for the call.</summary>
    public string? Fault { get; internal set; }
    /// <summary>Whatever was odd about the call.</summary>
    public string? Notes { get; private set; }

    /// <summary>The name of a call by its full path.</summary>
    internal static string NameOf(string? path) => path?.Replace(Package, "") ?? "";

    internal void Note(string text)
    {
        // A line is a record: what others have written must not begin one, nor fill the disk.
        var line = string.Concat(text.Take(LongestNote).Select(sign => char.IsControl(sign) ? ' ' : sign));
        Notes = Notes is null ? line : $"{Notes}; {line}";
    }
}
