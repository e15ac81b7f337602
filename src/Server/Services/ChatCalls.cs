using Google.Protobuf;
using Microsoft.Extensions.Hosting;
using Server.Calls;
using Server.State;
using static Radu.Velmo.V1.ChatErrorCode;

namespace Server.Services;

/// <summary>Group chat: a stream that brings the messages, and calls to send and to read back.</summary>
sealed class ChatCalls(GameServerSettings settings, ChatRooms rooms, ServerClock clock, IHostApplicationLifetime life) : ChatService.ChatServiceBase
{
    /// <summary>There are no guilds yet, so developers get a group of their own.</summary>
    const string OpenGroup = "test";
    const int LongestMessage = 500;
    const int LongestMetadata = 4096;
    const int LongestPage = 30;

    // The game writes an empty message every five seconds.
    static readonly TimeSpan longestSilence = TimeSpan.FromSeconds(30);

    public override async Task ReceiveMessage(
        IAsyncStreamReader<ReceiveMessageRequest> requestStream, IServerStreamWriter<ReceiveMessageResponse> responseStream, ServerCallContext context)
    {
        using var listener = rooms.Listen(((Player)context.UserState[typeof(Player)]).Id);
        using var end = CancellationTokenSource.CreateLinkedTokenSource(context.CancellationToken, life.ApplicationStopping);
        await responseStream.WriteAsync(new ReceiveMessageResponse
        {
            Status = Success(),
            MessageType = MessageType.Global,
            GlobalMessage = new GlobalMessage { Id = "handshake" },
        });
        var writing = Write(listener, responseStream, end.Token);
        try
        {
            do end.CancelAfter(longestSilence);
            while (await requestStream.MoveNext(end.Token));
        }
        catch (Exception error) when (IsEnd(error)) { }
        await end.CancelAsync();
        await writing;
    }

    public override Task<JoinGroupChatResponse> JoinGroupChat(JoinGroupChatRequest request, ServerCallContext context)
    {
        Refusal.If(!settings.DeveloperCalls || request.GroupId != OpenGroup, ChatNotFoundRoom);
        rooms.Join(Call.Of(context).Player.Id, request.GroupId);
        return Task.FromResult(new JoinGroupChatResponse());
    }

    public override Task<SendGroupMessageResponse> SendGroupMessage(SendGroupMessageRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        CheckMembership(call, request.GroupId);
        Refusal.If(request.Message.Length is 0 or > LongestMessage || request.Metadata.Length > LongestMetadata, VelmoResponseStatus.UserError);
        var message = new GroupMessage
        {
            Id = call.Ids.Next(),
            GroupId = request.GroupId,
            SenderPlayerId = call.Player.Id,
            Message = request.Message,
            Timestamp = (int)call.Now,
        };
        if (request.HasMetadata) message.Metadata = request.Metadata;
        call.Database.Execute($"""
            INSERT INTO chat (id, room, player, message, metadata, time)
            VALUES ({message.Id}, {message.GroupId}, {message.SenderPlayerId}, {message.Message},
                {(request.HasMetadata ? request.Metadata.ToByteArray() : null)}, {message.Timestamp})
            """);
        rooms.Send(message);
        return Task.FromResult(new SendGroupMessageResponse());
    }

    public override Task<ListChatMessageResponse> ListChatMessage(ListChatMessageRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        CheckMembership(call, request.RoomId);
        var limit = Cursor.Limit(request.Cursor, LongestPage);
        var before = request.Cursor?.Cursor is { Length: > 0 } id ? id : "~";
        var page = call.Database.List($"""
            SELECT id, player, message, time, metadata FROM chat WHERE room = {request.RoomId} AND id < {before} ORDER BY id DESC LIMIT {limit + 1}
            """, row =>
        {
            var message = new ChatMessage { Id = row.GetString(0), SenderPlayerId = row.GetString(1), Message = row.GetString(2), Timestamp = row.GetInt32(3) };
            if (!row.IsDBNull(4)) message.Metadata = ByteString.CopyFrom(row.GetFieldValue<byte[]>(4));
            return message;
        });
        return Task.FromResult(new ListChatMessageResponse { Meta = Cursor.Close(page, limit, message => message.Id), ItemList = { page } });
    }

    public override Task<ListChatRoomResponse> ListChatRoom(ListChatRoomRequest request, ServerCallContext context) =>
        Task.FromResult(new ListChatRoomResponse { Meta = new PaginationMeta { CurrentPage = 1, TotalPage = 1 } });

    public override Task<SendDirectMessageResponse> SendDirectMessage(SendDirectMessageRequest request, ServerCallContext context) =>
        throw Refusal.With(ChatNotFoundRoom);

    public override Task<SendGlobalMessageResponse> SendGlobalMessage(SendGlobalMessageRequest request, ServerCallContext context) =>
        throw Refusal.With(ChatNotFoundRoom);

    void CheckMembership(Call call, string group) => Refusal.If(!rooms.IsMember(call.Player.Id, group), ChatNotFoundRoom);

    async Task Write(ChatRooms.Listener listener, IServerStreamWriter<ReceiveMessageResponse> stream, CancellationToken end)
    {
        try
        {
            await foreach (var message in listener.Messages.Reader.ReadAllAsync(end))
                await stream.WriteAsync(new ReceiveMessageResponse { Status = Success(), MessageType = MessageType.Group, GroupMessage = message }, end);
        }
        catch (Exception error) when (IsEnd(error)) { }
    }

    // The game may also break the connection without a word.
    static bool IsEnd(Exception error) => error is OperationCanceledException or IOException;

    ResponseStatus Success() => new() { Code = 200, Timestamp = clock.Now };
}
