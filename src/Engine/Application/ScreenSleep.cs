using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Keeps the machine from darkening the screen. On Linux and macOS a helper program does it and ends with this one.</summary>
static partial class ScreenSleep
{
    const uint Continuous = 0x80000000, DisplayRequired = 2;

    static Process? helper;

    public static void Prevent(bool prevent)
    {
        if (OperatingSystem.IsWindows())
        {
            _ = SetThreadExecutionState(prevent ? Continuous | DisplayRequired : Continuous);
            return;
        }
        if (prevent == helper is { HasExited: false }) return;
        if (prevent) Start();
        else
        {
            helper!.Kill(entireProcessTree: true);
            helper = null;
        }
    }

    static void Start()
    {
        string self = $"{Environment.ProcessId}";
        try
        {
            helper = OperatingSystem.IsMacOS() ? Process.Start("caffeinate", ["-d", "-w", self])
                : Process.Start("systemd-inhibit", ["--what=idle", $"--who={Host.Options.Title}", "--why=Playing", "tail", $"--pid={self}", "-f", "/dev/null"]);
        }
        catch (System.ComponentModel.Win32Exception) { Log.Info("This system cannot be kept awake."); }
    }

    [LibraryImport("kernel32")]
    private static partial uint SetThreadExecutionState(uint state);
}
