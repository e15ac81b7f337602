using Chat;
using Engine;
using KR315.gRPC.Velmo;
using R3;
using Radu.Velmo.V1;
using Zanth.Pattern;

/// <summary>The talk of one group: what is said now and what was said before, in one list without doubles.</summary>
public sealed class ChatGroupManager : SingletonBehaviour<ChatGroupManager>
{
    const int MaxHistoryPerPage = 30;

    readonly ObservableSortedSorted<IChatMessage> _chatMessages = new();
    readonly IChatService _chatService = new Chat.ChatService(GrpcManager.Instance);

    public IReadOnlyObservableSorted<IChatMessage> ChatMessages => _chatMessages;

    public ReadOnlyReactiveProperty<bool> IsConnected => _chatService.IsConnected;

    /// <summary>Empty while there is none.</summary>
    public string GroupId { get; private set; } = "";

    public override bool IsDontDestroy => true;

    protected override void OnFireAwake() => _chatService.OnGroupMessageReceived += Add;

    protected override void OnFireDestroy()
    {
        _chatService.OnGroupMessageReceived -= Add;
        _chatService.Dispose();
    }

    public void Connect(string group)
    {
        _chatService.Connect(group);
        GroupId = group;
    }

    public void Disconnect()
    {
        _chatService.Disconnect();
        GroupId = "";
        _chatMessages.Clear();
    }

    public void SendGroupMessage(string message, byte[]? data = null) => _chatService.SendGroupMessageAsync(message, data).RunAlone();

    /// <summary>Reads one page of what was said before, or while the connection was broken.</summary>
    /// <param name="cursor">Where the page before has ended; nothing for the latest page.</param>
    public async Task<(string? Cursor, bool IsEnd)> GetMessageHistoryAsync(string? cursor = null)
    {
        var group = GroupId;
        if (group == "") return (null, true);
        var page = await GrpcManager.Instance.Chat.ListChatMessageAsync(new ListChatMessageRequest
        {
            RoomId = group,
            Cursor = new CursorInfo { Cursor = cursor ?? "", Limit = MaxHistoryPerPage },
        });
        // Whoever has left meanwhile wants no old talk in the next group's list.
        if (page.IsError || group != GroupId) return (null, true);
        foreach (var message in page.ItemList) _chatMessages.Add(message);
        return (page.Meta.Cursor, page.Meta.IsEnd);
    }

    void Add(GroupMessage message) => _chatMessages.Add(message);
}
