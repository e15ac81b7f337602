using System.Threading.Channels;

namespace Server;

/// <summary>Who listens to which group. A player belongs to a group until the last of the player's streams ends.</summary>
sealed class ChatRooms
{
    /// <summary>Whoever reads more slowly than this loses the oldest messages.</summary>
    const int Backlog = 200;

    readonly Lock turn = new();
    readonly List<Listener> listeners = [];
    readonly HashSet<(string Player, string Group)> members = [];

    public Listener Listen(string player)
    {
        var listener = new Listener(this, player);
        lock (turn) listeners.Add(listener);
        return listener;
    }

    public void Join(string player, string group)
    {
        lock (turn) members.Add((player, group));
    }

    public bool IsMember(string player, string group)
    {
        lock (turn) return members.Contains((player, group));
    }

    /// <summary>Sends a message to every member, its sender included.</summary>
    public void Send(GroupMessage message)
    {
        lock (turn)
        {
            foreach (var listener in listeners.Where(listener => members.Contains((listener.Player, message.GroupId))))
                listener.Messages.Writer.TryWrite(message);
        }
    }

    void End(Listener listener)
    {
        lock (turn)
        {
            listeners.Remove(listener);
            if (!listeners.Exists(other => other.Player == listener.Player)) members.RemoveWhere(member => member.Player == listener.Player);
        }
    }

    /// <summary>One open stream.</summary>
    public sealed class Listener(ChatRooms rooms, string player) : IDisposable
    {
        public string Player { get; } = player;

        public Channel<GroupMessage> Messages { get; } =
            Channel.CreateBounded<GroupMessage>(new BoundedChannelOptions(Backlog) { FullMode = BoundedChannelFullMode.DropOldest });

        public void Dispose()
        {
            rooms.End(this);
            Messages.Writer.TryComplete();
        }
    }
}
