using System.Globalization;
using Grpc.Core;

namespace Brasswick.gRPC;

/// <summary>The headers that all calls have in common, each at most once.</summary>
public sealed class GrpcHeader
{
    /// <summary>What the session id reads while the game runs without the server.</summary>
    const string FakeSession = GrpcConstants.FakeSessionId;

    bool _isFakeSession;

    public GrpcHeader() => GrpcCommonValue.SetGameVersion(() => CacheGameVersion);

    /// <summary>The names of the headers.</summary>
    public static class Key
    {
        public const string Version = GrpcHeaderKey.Version;
        public const string SyncManifest = GrpcHeaderKey.SyncManifest;
        public const string NewInventoryInfo = GrpcHeaderKey.NewInventoryInfo;
        public const string SessionId = GrpcHeaderKey.SessionId;
        public const string UseLastSyncManifest = GrpcHeaderKey.UseLastSyncManifest;
        public const string FireAndForget = GrpcHeaderKey.FireAndForget;
        internal const string RequestId = "request-id";
        internal const string DeviceId = "device-id";
        internal const string AppBundleName = "app-bundle-name";
        internal const string Store = "store";

        public static bool IsNotSendKey(string key) => key == FireAndForget;
    }

    /// <summary>The game's version as the last header had it.</summary>
    public static string CacheGameVersion { get; private set; } = "";

    /// <summary>The list itself: a call without headers of its own is sent with it.</summary>
    public Metadata Metadata { get; } = [];

    public string DeviceId
    {
        get => Get(Key.DeviceId);
        set => Set(Key.DeviceId, value);
    }

    public string AppBundleName
    {
        get => Get(Key.AppBundleName);
        set => Set(Key.AppBundleName, value);
    }

    public int Store
    {
        get => int.TryParse(Get(Key.Store), CultureInfo.InvariantCulture, out var store) ? store : 0;
        set => Set(Key.Store, value.ToString(CultureInfo.InvariantCulture));
    }

    public string Version
    {
        get => Metadata.Get(Key.Version)?.Value ?? "0.0.0";
        set => Set(Key.Version, CacheGameVersion = value);
    }

    /// <summary>The server's session, the local one, or nothing.</summary>
    public string SessionId
    {
        get => _isFakeSession ? FakeSession : Get(Key.SessionId);
        set
        {
            _isFakeSession &= value == FakeSession;
            Set(Key.SessionId, value);
        }
    }

    /// <summary>Whether the game runs on predicted results, without the server.</summary>
    public bool IsFakeSession
    {
        get => _isFakeSession;
        set
        {
            _isFakeSession = value;
            if (value) SessionId = FakeSession;
        }
    }

    /// <summary>Whether the server knows this session.</summary>
    public bool IsRealSession => !_isFakeSession && SessionId is not ("" or FakeSession);

    /// <summary>The call that goes out next; calls without an id have no such header.</summary>
    public string? RequestId
    {
        get => Get(Key.RequestId);
        set
        {
            if (string.IsNullOrEmpty(value)) Remove(Key.RequestId);
            else if (value != RequestId) Set(Key.RequestId, value);
        }
    }

    public void SetFireAndForget(bool isFireAndForget) => Set(isFireAndForget ? FireAndForgetEntry.ForgetOn : FireAndForgetEntry.ForgetOff);

    string Get(string key) => Metadata.Get(key)?.Value ?? "";

    void Set(string key, string value) => Set(new Metadata.Entry(key, value));

    void Set(Metadata.Entry entry)
    {
        var place = IndexOf(entry.Key);
        if (place < 0) Metadata.Add(entry);
        else Metadata[place] = entry;
    }

    void Remove(string key)
    {
        var place = IndexOf(key);
        if (place >= 0) Metadata.RemoveAt(place);
    }

    int IndexOf(string key)
    {
        for (var i = 0; i < Metadata.Count; i++)
            if (Metadata[i].Key == key)
                return i;
        return -1;
    }
}
