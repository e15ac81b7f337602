/*
 * Takes formatted lines and exceptions, each with an optional object as context.
 */
using Engine;

namespace Brasswick.gRPC;

/// <summary>Where log lines go.</summary>
public interface IGrpcLogSink
{
    void LogFormat(LogLevel logType, object? context, string format, params object?[] args);
    void LogException(Exception exception, object? context);
}
