using Brasswick.Analytics.Data;
using Brasswick.Analytics.Feature;
using Brasswick.Analytics.Util;
using Brasswick.Auth;
using Engine;

namespace Brasswick.Analytics;

/// <summary>
/// Reports to the maker's event collector, which may say that it wants fewer. Everything belongs to the main thread, but for the reports of adverts.
/// </summary>
public static partial class BwzEvent
{
    const string EnabledKey = "AnalyticsAppEnabled-1234", StartsKey = "AnalyticsAppStart-1234", DeviceKey = "AnalyticsDeviceSpecInfo-1234";
    const float SessionInterval = 60;

    static long? _uid;

    static BwzEvent() => StaticState.OnReset(() =>
    {
        (_uid, Initialized, AppStartCount, EventState) = (null, false, 0, 0);
        PublicValues.Clear();
        InternalValues.Clear();
        RequestEventHandler = null;
    }, outlivesRestart: true);

    /// <summary>Hears of every record that has been sent, on the main thread.</summary>
    public static event RequestEventHandler? RequestEventHandler;

    public static bool Initialized { get; private set; }
    public static int AppStartCount { get; private set; }
    public static int EventState { get; private set; }

    /// <summary>Whom the records are about. The game may say so itself.</summary>
    public static long UID => _uid ?? BwzAuth.UID;

    internal static FixedValues PublicValues { get; } = new();

    /// <summary>Those of the maker's other services.</summary>
    internal static FixedValues InternalValues { get; } = new();

    [StartHook(StartMoment.BeforeFirstScene)]
    public static void AppEventInitialize()
    {
        if (Initialized) return;
        EventState = Preferences.Get(EnabledKey, 1);
        AppStartCount = Preferences.Get(StartsKey, 0) + 1;
        Preferences.Set(StartsKey, AppStartCount);
        ProgressStepTimeManager.Init();
        ReportDevice().RunAlone();
        ReportSessions().RunAlone();
        BufferDispatcher.Run().RunAlone();
        AskForSettings().RunAlone();
        UIDManager.Initialize();
        Initialized = true;
        BwzAuth.OnUID += ReportUserInfo; // after the first logins are known
    }

    public static void SetUID(long uid) => _uid = uid;

    public static void SetCustomFixedValue(string paramName, object? value) => PublicValues.Set(paramName, value);
    public static void RemoveCustomFixedValue(string paramName) => PublicValues.Remove(paramName);
    public static void RemoveAllCustomFixedValue() => PublicValues.Clear();

    /// <summary>Sends what waits, before the program rests or ends.</summary>
    public static void FlushBuffer() => BufferDispatcher.FlushBuffer();

    /// <summary>1: the collector wants everything; 2: only the core; else nothing.</summary>
    internal static bool HasState(EnumEventState kind) => EventState == 1 || (EventState == 2 && kind == EnumEventState.EndOperation);

    static async Task AskForSettings()
    {
        if (await NetDispatcher.AskForSettings() is not { } answer || CollectorSettings.Read(answer) is not { } settings) return;
        BufferDispatcher.SetSetting(settings);
        EventState = settings.enabled;
        Preferences.Set(EnabledKey, EventState);
    }

    /// <summary>Once for each installation; tried at each start until the collector has it.</summary>
    static async Task ReportDevice()
    {
        if (!HasState(EnumEventState.EndOperation) || Preferences.Get(DeviceKey, 0) == 1) return;
        var record = new DeviceSpecInfo();
        var sending = NetDispatcher.Post(record);
        RequestEventHandler?.Invoke(record);
        if (await sending) Preferences.Set(DeviceKey, 1);
    }

    static async Task ReportSessions()
    {
        while (true)
        {
            if (HasState(EnumEventState.EndOperation)) NetDispatcher.Post(new ReqSession()).RunAlone();
            await Wait.RealSeconds(SessionInterval);
        }
    }

    static void ReportUserInfo(long uid)
    {
        if (uid != 0) Report(EnumEventState.Operation, () => new ReqUserInfo { custom_user_id = uid });
    }
}

public delegate void RequestEventHandler(ReqBase record);

/// <summary>How much a report matters to the collector.</summary>
enum EnumEventState
{
    /// <summary>Part of the core that it gives up last.</summary>
    EndOperation,
    Operation,
}
