using System.Globalization;
using System.Runtime.CompilerServices;
using Engine;

namespace Brasswick.gRPC;

/// <summary>The client's own log: silent until it is switched on.</summary>
public sealed class GrpcLogger
{
    GrpcLogger()
    {
    }

    public static GrpcLogger Instance { get; } = new();

    public IGrpcLogSink logHandler { get; set; } = new GrpcLogHandler();

    public bool logEnabled { get; set; }

    /// <summary>The most talkative level that is written.</summary>
    public LogLevel filterLogType { get; set; } = LogLevel.Info;

    public bool IsLogTypeAllowed(LogLevel logType) =>
        logEnabled && (logType == LogLevel.Exception || (filterLogType != LogLevel.Exception && logType <= filterLogType));

    public void Log(object? message) => Log(LogLevel.Info, message);
    public void Log(string tag, object? message, object? context = null) => Log(LogLevel.Info, tag, message, context);
    public void Log(LogLevel logType, object? message, object? context = null) => LogFormat(logType, context, "{0}", GetString(message));
    public void Log(LogLevel logType, string tag, object? message, object? context = null) =>
        LogFormat(logType, context, "{0}: {1}", tag, GetString(message));
    public void LogWarning(string tag, object? message, object? context = null) => Log(LogLevel.Warning, tag, message, context);
    public void LogError(string tag, object? message, object? context = null) => Log(LogLevel.Error, tag, message, context);

    // A text in second place is the format, never what the line is about.
    [OverloadResolutionPriority(1)]
    public void LogFormat(LogLevel logType, string format, params object?[] args) => LogFormat(logType, (object?)null, format, args);

    public void LogFormat(LogLevel logType, object? context, string format, params object?[] args)
    {
        if (IsLogTypeAllowed(logType)) logHandler.LogFormat(logType, context, format, args);
    }

    public void LogException(Exception exception, object? context = null)
    {
        if (logEnabled) logHandler.LogException(exception, context);
    }

    static string? GetString(object? message) => message switch
    {
        null => "Null",
        IFormattable formattable => formattable.ToString(null, CultureInfo.InvariantCulture),
        _ => message.ToString(),
    };
}
