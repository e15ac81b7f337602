using System.Diagnostics;
using Engine;
using Zanth.Utils;

namespace Brasswick;

/// <summary>
/// The log of the second maker's code: builds without the switch TECH_DEBUG leave the calls out, their arguments included. A namespace "Log" of its
/// own would hide the engine's log from that code.
/// </summary>
public static class TechDebug
{
    public static bool IsDebugBuild => Application.IsDevelopment;

    [Conditional("TECH_DEBUG")]
    public static void Log(object? message, object? context = null) => Engine.Log.Info($"{message}", context);

    [Conditional("TECH_DEBUG")]
    public static void LogFormat(string format, params object?[] args) => Engine.Log.Info(zanth.Fill(format, args));

    [Conditional("TECH_DEBUG")]
    public static void LogError(object? message, object? context = null) => Engine.Log.Error($"{message}", context);

    [Conditional("TECH_DEBUG")]
    public static void LogErrorFormat(string format, params object?[] args) => Engine.Log.Error(zanth.Fill(format, args));

    [Conditional("TECH_DEBUG")]
    public static void LogException(Exception exception) => Engine.Log.Exception(exception);

    [Conditional("TECH_DEBUG")]
    public static void LogWarning(object? message, object? context = null) => Engine.Log.Warning($"{message}", context);

    [Conditional("TECH_DEBUG")]
    public static void LogWarningFormat(string format, params object?[] args) => Engine.Log.Warning(zanth.Fill(format, args));
}
