using Engine;

namespace Brasswick.Analytics.Feature;

/// <summary>Gathers signed records and sends them together: when there are enough of them, and every now and then.</summary>
static class BufferDispatcher
{
    static readonly List<string> _buffer = [];
    static CollectorSettings settings = new();

    static BufferDispatcher() => StaticState.OnReset(() =>
    {
        _buffer.Clear();
        settings = new();
    }, outlivesRestart: true);

    public static void Add(string record)
    {
        _buffer.Add(record);
        Update();
    }

    public static void SetSetting(CollectorSettings wanted)
    {
        settings = wanted;
        Update();
    }

    /// <summary>The last chance before the program rests or ends, which waits a moment for it.</summary>
    public static void FlushBuffer() => Application.FinishBeforeQuit(Post(1));

    public static async Task Run()
    {
        while (true)
        {
            await Wait.RealSeconds(settings.delay);
            Post(settings.@try).RunAlone();
        }
    }

    static void Update()
    {
        if (_buffer.Count >= settings.buffer) Post(settings.@try).RunAlone();
    }

    static Task Post(int maxTryCount)
    {
        if (_buffer.Count == 0) return Task.CompletedTask;
        string[] records = [.. _buffer];
        _buffer.Clear();
        return NetDispatcher.PostBatch(records, maxTryCount);
    }
}
