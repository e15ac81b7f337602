namespace Brasswick.gRPC;

/// <summary>The result codes that the game has texts for.</summary>
public interface IGrpcResponseStatusCode
{
    /// <summary>The text key of a code.</summary>
    string GetDescription(uint code);

    bool Contains(uint code);
}
