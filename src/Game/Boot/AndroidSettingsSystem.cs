using Engine;

/// <summary>Opens the pages of the system's settings that are about the game, where there are any.</summary>
public static class AndroidSettingsSystem
{
    public static void OpenAppNotificationSettings()
    {
        try { Notifications.OpenSettings(); }
        catch (PlatformNotSupportedException error) { Log.Info("Unable to open notification settings. Exception: " + error.Message); }
    }
}
