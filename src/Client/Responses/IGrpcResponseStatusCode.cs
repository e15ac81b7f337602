namespace Brasswick.gRPC;

/// <summary>The result codes that the game has texts for.</summary>
public interface IGrpcResponseStatusCode
{
    /// <summary>The text key of a code.</summary>
    string GetDescription(uint code);

    bool Contains(uint code);

    /// <summary>The key of the text that tells the player; a general one where a code has none of its own.</summary>
    string GetMessageKey(uint code) => Contains(code) ? GetDescription(code).Replace("Velmo_", "Velmo_Server_") : "Velmo_Server_DefaultError";
}
