using Engine;

namespace Brasswick.gRPC;

/// <summary>The client's clock: the last time it was told, and what has passed since. The device's own clock can be wrong.</summary>
public sealed class GrpcDateTimeOffset : IGrpcDateTimeOffset
{
    DateTimeOffset _base;
    double _setAt;

    public GrpcDateTimeOffset() => UtcNow = DateTimeOffset.FromUnixTimeMilliseconds(Time.Clock.UtcMilliseconds);

    public DateTimeOffset UtcNow
    {
        get => _base.AddSeconds(Time.Clock.Seconds - _setAt);
        set => (_base, _setAt) = (value, Time.Clock.Seconds);
    }

    public void SetTime(DateTimeOffset time) => UtcNow = time;

    public void SetTime(uint unixSeconds) => UtcNow = DateTimeOffset.FromUnixTimeSeconds(unixSeconds);
}
