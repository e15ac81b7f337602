using R3;
using Radu.Velmo.V1;

namespace Chat;

/// <summary>Brings the messages of one group, and takes some there.</summary>
public interface IChatService : IDisposable
{
    event Action<GroupMessage>? OnGroupMessageReceived;

    /// <summary>The group hears us and we hear the group.</summary>
    ReadOnlyReactiveProperty<bool> IsConnected { get; }

    /// <summary>Joins the group, and again after every loss, until <see cref="Disconnect"/>.</summary>
    void Connect(string groupId);

    void Disconnect();

    /// <summary>False when the group is out of reach or the server refuses; a transport failure throws.</summary>
    Task<bool> SendGroupMessageAsync(string message, byte[]? data = null);
}
