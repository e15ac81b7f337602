using System.Text.Json;
using Brasswick.Auth;
using Engine;

namespace Brasswick.Analytics.Feature;

/// <summary>Knows who and what is here for the first time: a player, a device, a version of the game.</summary>
static class UIDManager
{
    const string KeyFirstInfo = "Analytics_FirstInfo";
    const long InvalidUID = -1;

    /// <summary>What the device remembers of earlier starts.</summary>
    sealed class FirstInfo
    {
        public string version { get; set; } = "";
        public long uid_first_login { get; set; } = InvalidUID;
        public long uid_version_first_login { get; set; } = InvalidUID;
        public List<long> device_first_login { get; set; } = [];
        public List<string> device_version_first_by_deviceUniqueIdentifier { get; set; } = [];

        public void CheckVersion(string now)
        {
            if (version == now) return;
            (version, uid_version_first_login) = (now, InvalidUID);
            device_version_first_by_deviceUniqueIdentifier.Clear();
        }
    }

    /// <summary>Another player was here last, whatever the version or under this one.</summary>
    public static bool IsUIDFirstLogin { get; private set; }
    public static bool IsUIDVersionFirstLogin { get; private set; }

    /// <summary>The player has never been on this device.</summary>
    public static bool IsDeviceFirstLogin { get; private set; }

    /// <summary>This version of the game runs on the device for the first time.</summary>
    public static bool IsDeviceVersionFirstByDeviceUniqueIdentifier { get; private set; }

    public static void Initialize()
    {
        BwzAuth.OnUID += SetUID;
        IsUIDFirstLogin = IsUIDVersionFirstLogin = IsDeviceFirstLogin = false;
        var info = LoadInfo();
        info.CheckVersion(Application.Version);
        IsDeviceVersionFirstByDeviceUniqueIdentifier = !info.device_version_first_by_deviceUniqueIdentifier.Contains(Device.Id);
        if (!IsDeviceVersionFirstByDeviceUniqueIdentifier) return;
        info.device_version_first_by_deviceUniqueIdentifier.Add(Device.Id);
        SaveInfo(info);
    }

    static void SetUID(long uid)
    {
        var info = LoadInfo();
        info.CheckVersion(Application.Version);
        IsUIDFirstLogin = info.uid_first_login != uid;
        IsUIDVersionFirstLogin = info.uid_version_first_login != uid;
        IsDeviceFirstLogin = !info.device_first_login.Contains(uid);
        if (IsDeviceFirstLogin) info.device_first_login.Add(uid);
        info.uid_first_login = info.uid_version_first_login = uid;
        SaveInfo(info);
    }

    static FirstInfo LoadInfo()
    {
        try { return JsonSerializer.Deserialize<FirstInfo>(Preferences.Get(KeyFirstInfo, "{}")) ?? new(); }
        catch (JsonException) { return new(); }
    }

    static void SaveInfo(FirstInfo info) => Preferences.Set(KeyFirstInfo, JsonSerializer.Serialize(info));
}
