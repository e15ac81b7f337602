namespace Brasswick.gRPC;

/// <summary>The client's clock, which the server's answers set.</summary>
public interface IGrpcDateTimeOffset
{
    DateTimeOffset UtcNow { get; set; }

    void SetTime(DateTimeOffset time);

    void SetTime(uint unixSeconds);
}
