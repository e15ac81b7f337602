using System.Globalization;
using Engine;

namespace Brasswick.gRPC;

/// <summary>Marks the client's lines in the program's log.</summary>
public sealed class GrpcLogHandler : IGrpcLogSink
{
    const string Prefix = "[gRPC]";

    public void LogFormat(LogLevel logType, object? context, string format, params object?[] args)
    {
        var line = Prefix + (args.Length > 0 ? string.Format(CultureInfo.InvariantCulture, format, args) : format);
        Log.Write(new LogEntry(logType, line, null, context));
    }

    public void LogException(Exception exception, object? context) => Log.Exception(exception, context);
}
