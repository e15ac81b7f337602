using System.Diagnostics;
using Engine;
using Zanth.Utils;

namespace Brasswick; // A namespace "Log" below it would hide the engine's log from all code in here.

/// <summary>The second maker's log. Builds without the switch TECH_DEBUG leave the calls out, their arguments included.</summary>
public static class TechDebug
{
    public static bool IsDebugBuild => Application.IsDevelopment;

    [Conditional("TECH_DEBUG")]
    public static void Log(object? message, object? context = null) => Engine.Log.Info($"{message}", context);

    [Conditional("TECH_DEBUG")]
    public static void LogFormat(string format, params object?[] args) => Engine.Log.Info(zanth.Fill(format, args));

    [Conditional("TECH_DEBUG")]
    public static void LogFormat(LogLevel logType, object? context, string format, params object?[] args) =>
        Engine.Log.Write(new(logType, zanth.Fill(format, args), null, context));

    [Conditional("TECH_DEBUG")]
    public static void LogError(object? message, object? context = null) => Engine.Log.Error($"{message}", context);

    [Conditional("TECH_DEBUG")]
    public static void LogErrorFormat(string format, params object?[] args) => Engine.Log.Error(zanth.Fill(format, args));

    [Conditional("TECH_DEBUG")]
    public static void LogWarning(object? message, object? context = null) => Engine.Log.Warning($"{message}", context);

    [Conditional("TECH_DEBUG")]
    public static void LogWarningFormat(string format, params object?[] args) => Engine.Log.Warning(zanth.Fill(format, args));

    [Conditional("TECH_DEBUG")]
    public static void LogException(Exception exception) => Engine.Log.Exception(exception);
}
