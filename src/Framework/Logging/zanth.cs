using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Engine;

namespace Zanth.Utils;

#pragma warning disable CS8981 // The name is given.

/// <summary>The framework's log. Builds without the switch __LOG leave the calls out, their arguments included.</summary>
public static class zanth
{
    public static bool IsDebugBuild => Application.IsDevelopment;

    [Conditional("__LOG")]
    public static void Log(object? message, object? context = null) => Engine.Log.Info($"{message}", context);

    [Conditional("__LOG")]
    public static void LogFormat(string format, params object?[] args) => Engine.Log.Info(Fill(format, args));

    [Conditional("__LOG")]
    public static void LogFormat(LogLevel logType, object? context, string format, params object?[] args) =>
        Engine.Log.Write(new(logType, Fill(format, args), null, context));

    /// <summary>A coloured entry, yellow unless told otherwise.</summary>
    [Conditional("__LOG")]
    public static void LogColor(object? message, Colour? color = null) => Engine.Log.Info(Tag(message, color));

    [Conditional("__LOG")]
    public static void LogColorFormat(string message, Colour? color = null, params object?[] args) =>
        Engine.Log.Info(Fill(Tag(message, color), args));

    [Conditional("__LOG")]
    public static void LogError(object? message, object? context = null) => Engine.Log.Error($"{message}", context);

    [Conditional("__LOG")]
    public static void LogErrorFormat(string format, params object?[] args) => Engine.Log.Error(Fill(format, args));

    [Conditional("__LOG")]
    public static void LogWarning(object? message, object? context = null) => Engine.Log.Warning($"{message}", context);

    [Conditional("__LOG")]
    public static void LogWarningFormat(string format, params object?[] args) => Engine.Log.Warning(Fill(format, args));

    [Conditional("__LOG")]
    public static void LogException(Exception e) => Engine.Log.Exception(e);

    /// <exception cref="Exception">The condition is false.</exception>
    [Conditional("__LOG")]
    public static void Assert([DoesNotReturnIf(false)] bool condition)
    {
        if (!condition) throw new Exception();
    }

    /// <summary>Always throws; declared to return something so that it can stand in an expression.</summary>
    [DoesNotReturn]
    public static object ThowNotImplementedException(string msg = "") => throw new NotImplementedException(msg);

    /// <inheritdoc cref="ThowNotImplementedException"/>
    [DoesNotReturn]
    public static object ThrowNotSupportedException(string msg = "") => throw new NotSupportedException(msg);

    internal static string Fill(string format, object?[] args) => string.Format(CultureInfo.InvariantCulture, format, args);

    static string Tag(object? message, Colour? color) =>
        $"<color={(color is { } c ? $"'#{c.R:X2}{c.G:X2}{c.B:X2}{c.A:X2}'" : "yellow")}>{message}</color>";
}
