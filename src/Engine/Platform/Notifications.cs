using System.Diagnostics;

namespace Engine;

/// <summary>
/// Messages for later. They are kept in a file; those whose time comes while the program runs, minimised or not, go to the system's own service
/// where there is one.
/// </summary>
public static class Notifications
{
    static readonly JsonFile<List<Notification>> planned = new("notifications.json");

    public static IReadOnlyList<Notification> Planned => planned.Value;

    /// <summary>What has been shown, for tests.</summary>
    public static Journal<Notification> Shown { get; } = new(50);

    /// <summary>Whether the player wants any. A desktop does not ask.</summary>
    public static bool IsAllowed { get; set; } = true;

    static Notifications() => StaticState.OnReset(() =>
    {
        Shown.Clear();
        IsAllowed = true;
    }, outlivesRestart: true);

    /// <summary>Done when the call returns: the program may be about to sleep.</summary>
    public static void Schedule(Notification notification)
    {
        planned.Value.Add(notification);
        planned.Save();
    }

    public static void CancelAll()
    {
        if (planned.Value.Count == 0) return;
        planned.Value.Clear();
        planned.Save();
    }

    /// <summary>Opens the page of the system's settings that is about this program.</summary>
    public static void OpenSettings() => throw new PlatformNotSupportedException("This system has no such page.");

    internal static void ShowDue()
    {
        if (planned.Value.Count > 0) ShowUntil(DateTimeOffset.FromUnixTimeMilliseconds(Time.Clock.UtcMilliseconds));
    }

    static void ShowUntil(DateTimeOffset now)
    {
        var due = planned.Value.FindAll(notification => notification.Time <= now);
        if (due.Count == 0) return;
        planned.Value.RemoveAll(due.Contains);
        planned.Save();
        foreach (var notification in due)
            if (IsAllowed) Show(notification);
    }

    static void Show(Notification notification)
    {
        Shown.Add(notification);
        if (!Host.HasWindow) return;
        string[]? command = OperatingSystem.IsLinux() ? ["notify-send", "--", notification.Title, notification.Text]
            : OperatingSystem.IsMacOS()
                ? ["osascript", "-e", "on run what", "-e", "display notification (item 2 of what) with title (item 1 of what)", "-e", "end run",
                    notification.Title, notification.Text]
            : null;
        if (command == null) return;
        try { Process.Start(command[0], command[1..])?.Dispose(); }
        catch (System.ComponentModel.Win32Exception) { Log.Info($"This system shows no notifications: {notification.Text}"); }
    }
}
