using System.Text.Json;
using System.Text.Json.Serialization;
using Brasswick.Analytics;
using Brasswick.Auth;
using Brasswick.Network;
using Brasswick.Utility;
using Engine;

namespace Brasswick.AbTest;

/// <summary>
/// Asks the maker's service which experiment the player takes part in, and lets every report say so. The service may also wait for an event first.
/// </summary>
public static class AbTest
{
    const string Segment = "api/abtest/segment", Callback = "api/abtest/segment/callback";
    const string IdValue = "abtest_id", GroupValue = "abtest_group";
    const float Interval = 3600;

    static string? _watchedEvent;
    static Action<AssignedSegmentData?>? _onAbTest;

    static AbTest() => StaticState.OnReset(() => (AssignedSegmentData, _watchedEvent, _onAbTest) = (null, null, null), outlivesRestart: true);

    /// <summary>None until the service has put the player into a group.</summary>
    public static AssignedSegmentData? AssignedSegmentData { get; private set; }

    /// <summary>Tells the player's group each time the service gives or takes it, and a new listener at once how things stand.</summary>
    public static event Action<AssignedSegmentData?> OnAbTest
    {
        add
        {
            bool isNew = _onAbTest?.GetInvocationList().Contains(value) != true;
            _onAbTest += value;
            if (isNew) value(AssignedSegmentData);
        }
        remove => _onAbTest -= value;
    }

    [StartHook(StartMoment.BeforeFirstScene)]
    public static void Start()
    {
        BwzAuth.OnUID += _ =>
        {
            Assign(null);
            Ask().RunAlone();
        };
        BwzEvent.RequestEventHandler += record =>
        {
            if (record.event_name != _watchedEvent) return;
            Ask(_watchedEvent).RunAlone();
            _watchedEvent = null;
        };
        AppLifeCycleEventDispatcher.OnPause += isPaused =>
        {
            if (!isPaused) Ask().RunAlone();
        };
        AskEachHour().RunAlone();
    }

    static async Task AskEachHour()
    {
        while (true)
        {
            await Wait.RealSeconds(Interval);
            Ask().RunAlone();
        }
    }

    /// <param name="watchedEvent">The event that the service was waiting for.</param>
    static async Task Ask(string watchedEvent = "")
    {
        long uid = BwzAuth.UID;
        if (uid == 0 || string.IsNullOrEmpty(BwzAuth.Settings.AbTest)) return;
        var answer = await Post(Segment, new { uid, platform = "android", version = Application.Version, watched_event = watchedEvent });
        // An answer for somebody who has left is none.
        if (!answer.Success || uid != BwzAuth.UID || Read(answer.Text) is not { } segment) return;
        _watchedEvent = segment.Status == "watch_event" ? segment.WatchEvents?.FirstOrDefault() : null;
        if (_watchedEvent != null) return;
        Assign(segment.Status == "assigned" ? new(segment.AbtestId, segment.AbtestGroup ?? "", segment.AbtestParameters) : null);
        if (AssignedSegmentData != null && segment.CallbackDone != 1) Post(Callback, new { uid, abtest_id = segment.AbtestId }).RunAlone();
    }

    static void Assign(AssignedSegmentData? segment)
    {
        if (segment == null && AssignedSegmentData == null) return;
        AssignedSegmentData = segment;
        if (segment == null)
        {
            BwzEvent.InternalValues.Remove(IdValue);
            BwzEvent.InternalValues.Remove(GroupValue);
        }
        else
        {
            BwzEvent.InternalValues.Set(IdValue, segment.AbtestId);
            BwzEvent.InternalValues.Set(GroupValue, segment.AbtestGroup);
        }
        _onAbTest?.Invoke(segment);
    }

    static Task<ResponsePost> Post(string path, object request) =>
        WebRequest.Post(BwzAuth.Settings.AbTest + path, JsonSerializer.Serialize(request), new Dictionary<string, string> { ["api-key"] = BwzAuth.Token ?? "" });

    /// <summary>Null when it can't be read; then everything stays as it is.</summary>
    static SegmentData? Read(string json)
    {
        try { return JsonSerializer.Deserialize<Answer>(json) is { } answer ? answer.Data ?? new() : null; }
        catch (JsonException) { return null; }
    }

    sealed record Answer([property: JsonPropertyName("data")] SegmentData? Data);

    sealed record SegmentData(
        [property: JsonPropertyName("status")] string? Status = null,
        [property: JsonPropertyName("callback_done")] int CallbackDone = 0,
        [property: JsonPropertyName("abtest_id")] int AbtestId = 0,
        [property: JsonPropertyName("abtest_group")] string? AbtestGroup = null,
        [property: JsonPropertyName("abtest_parameters")] Dictionary<string, JsonElement>? AbtestParameters = null,
        [property: JsonPropertyName("watch_events")] string[]? WatchEvents = null);
}

/// <summary>The player's place in an experiment.</summary>
/// <param name="AbtestParameters">What the experiment changes, in its own words.</param>
public sealed record AssignedSegmentData(int AbtestId, string AbtestGroup, IReadOnlyDictionary<string, JsonElement>? AbtestParameters = null);
