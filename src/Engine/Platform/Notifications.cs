using System.Diagnostics;

namespace Engine;

/// <summary>
/// Messages for later. When their time comes, the program hands them to the system's own service where there is one, minimised or not. What is left at
/// its end is forgotten: the next start would show it to a player who has just come back.
/// </summary>
public static class Notifications
{
    static readonly List<Notification> planned = [];

    public static IReadOnlyList<Notification> Planned => planned;

    /// <summary>What has been shown, for tests.</summary>
    public static Journal<Notification> Shown { get; } = new(50);

    /// <summary>Whether the player wants any. A desktop does not ask.</summary>
    public static bool IsAllowed { get; set; } = true;

    static Notifications() => StaticState.OnReset(() =>
    {
        planned.Clear();
        Shown.Clear();
        IsAllowed = true;
    }, outlivesRestart: true);

    public static void Schedule(Notification notification) => planned.Add(notification);

    public static void CancelAll() => planned.Clear();

    /// <summary>Opens the page of the system's settings that is about this program.</summary>
    public static void OpenSettings() => throw new PlatformNotSupportedException("This system has no such page.");

    internal static void ShowDue()
    {
        if (planned.Count == 0) return;
        var now = DateTimeOffset.FromUnixTimeMilliseconds(Time.Clock.UtcMilliseconds);
        foreach (var due in planned.FindAll(notification => notification.Time <= now))
        {
            planned.Remove(due);
            if (IsAllowed) Show(due);
        }
    }

    static void Show(Notification notification)
    {
        Shown.Add(notification);
        if (!Host.HasWindow) return;
        if (OperatingSystem.IsWindows())
        {
            TrayIcon.Say(notification.Title, notification.Text);
            return;
        }
        string[] command = OperatingSystem.IsMacOS()
            ? ["osascript", "-e", "on run what", "-e", "display notification (item 2 of what) with title (item 1 of what)", "-e", "end run",
                notification.Title, notification.Text]
            : ["notify-send", "--", notification.Title, notification.Text];
        try { Process.Start(command[0], command[1..])?.Dispose(); }
        catch (System.ComponentModel.Win32Exception) { Log.Info($"This system shows no notifications: {notification.Text}"); }
    }
}
