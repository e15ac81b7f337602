namespace Server;

/// <summary>The server's time: the machine's, or that of whoever runs the server, moved by as much as wanted.</summary>
public sealed class ServerClock
{
    /// <summary>Where the time comes from, in Unix milliseconds. It is asked from many threads.</summary>
    public Func<long> Source { get; set; } = () => DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();

    /// <summary>Seconds added to the time: brings the next day or the end of a season without a wait.</summary>
    public long Offset { get; set; }

    public long Milliseconds => Source() + Offset * 1000;

    /// <summary>Unix seconds.</summary>
    public uint Now => (uint)(Milliseconds / 1000);
}
