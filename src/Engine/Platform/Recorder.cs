using System.Globalization;

namespace Engine;

/// <summary>Takes reports that would go to a company and keeps the last of them on this machine. Any thread may report.</summary>
public sealed class Recorder
{
    static readonly KeyValuePair<string, string>[] nothing = [];
    readonly string name;

    Recorder(string name)
    {
        this.name = name;
        StaticState.OnReset(Reports.Clear, outlivesRestart: true);
    }

    /// <summary>What players do.</summary>
    public static Recorder Analytics { get; } = new("Analytics");

    /// <summary>Whole messages to the maker's event collector, word for word.</summary>
    public static Recorder Collector { get; } = new("Collector");

    /// <summary>Which campaign brought a player, and what they spend.</summary>
    public static Recorder Attribution { get; } = new("Attribution");

    /// <summary>Errors, and the lines logged before them.</summary>
    public static Recorder Crashes { get; } = new("Crashes");

    public Journal<Report> Reports { get; } = new(1000);

    /// <summary>The values are taken over as text within the call.</summary>
    public void Send(string report, IEnumerable<KeyValuePair<string, object?>>? parameters = null)
    {
        var made = new Report(report, parameters == null ? nothing
            : [.. parameters.Select(parameter => KeyValuePair.Create(parameter.Key, Convert.ToString(parameter.Value, CultureInfo.InvariantCulture) ?? ""))]);
        Reports.Add(made);
        if (Log.Verbose) Log.Info($"{name}: {made}");
    }
}
