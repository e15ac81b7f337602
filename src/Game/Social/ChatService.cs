using Brasswick.GrpcStream;
using Engine;
using Google.Protobuf;
using Grpc.Core;
using Grpc.Net.Client;
using KR315.gRPC.Velmo;
using R3;
using Radu.Velmo.V1;
using static Radu.Velmo.V1.ChatService;

namespace Chat;

/// <summary>Group chat over the server's stream. What a player says goes by a call of its own and comes back on the stream as everybody's does.</summary>
public sealed class ChatService : GrpcStreamServiceBase<ReceiveMessageRequest, ReceiveMessageResponse>, IChatService
{
    const string Handshake = "handshake";

    readonly GrpcManager _grpcManager;
    readonly ReactiveProperty<bool> _isJoinedGroup = new(false);
    string _groupId = "";

    public ChatService(GrpcManager grpcManager) : base(grpcManager)
    {
        _grpcManager = grpcManager;
        OnConnectionStatusChanged += OnStatusChanged;
        IsConnected = Observable.FromEvent<ConnectionStatus>(listen => OnConnectionStatusChanged += listen, listen => OnConnectionStatusChanged -= listen)
            .CombineLatest(_isJoinedGroup, (status, isJoined) => status == ConnectionStatus.Connected && isJoined)
            .ToReadOnlyReactiveProperty();
    }

    public event Action<GroupMessage>? OnGroupMessageReceived;

    public ReadOnlyReactiveProperty<bool> IsConnected { get; }

    protected override string Tag => "[ChatStream]";

    public void Connect(string groupId)
    {
        if (string.IsNullOrEmpty(groupId)) throw new ArgumentException("그룹 ID는 null 또는 빈 문자열일 수 없습니다.", nameof(groupId));
        _groupId = groupId;
        Connect();
    }

    public async Task<bool> SendGroupMessageAsync(string message, byte[]? data = null)
    {
        if (GetCurrentStatus() != ConnectionStatus.Connected || _groupId == "" || !_isJoinedGroup.Value) return false;
        var response = await _grpcManager.Chat.SendGroupMessageAsync(new SendGroupMessageRequest
        {
            GroupId = _groupId,
            Message = message,
            Metadata = ByteString.CopyFrom(data ?? []),
        });
        return !response.IsError;
    }

    protected override AsyncDuplexStreamingCall<ReceiveMessageRequest, ReceiveMessageResponse> CreateStreamingCall(
        GrpcChannel channel, CallOptions callOptions) => new ChatServiceClient(channel).ReceiveMessage(callOptions);

    /// <summary>Reads no further than the greeting: what follows it belongs to the players.</summary>
    protected override async Task ProcessHandshakeAsync(
        AsyncDuplexStreamingCall<ReceiveMessageRequest, ReceiveMessageResponse> streamingCall, CancellationToken token)
    {
        var stream = streamingCall.ResponseStream;
        while (await stream.MoveNext(token))
            if (stream.Current is { MessageType: MessageType.Global, GlobalMessage.Id: Handshake })
                return;
    }

    protected override Task PostConnectionSetupAsync(CancellationToken token) => JoinGroupAsync(_groupId, token);

    async Task JoinGroupAsync(string groupId, CancellationToken token)
    {
        if (GetCurrentStatus() != ConnectionStatus.Connected) throw new InvalidOperationException("채팅 서버에 연결되어 있지 않습니다.");
        var response = await _grpcManager.Chat.JoinGroupChatAsync(new JoinGroupChatRequest { GroupId = groupId });
        // The answer may come when the player has long been on the way to another group.
        token.ThrowIfCancellationRequested();
        if (response.IsError) throw new InvalidOperationException("채팅 그룹 채팅에 참여할 수 없습니다.");
        _isJoinedGroup.Value = true;
    }

    protected override Task ProcessReceivedMessageAsync(ReceiveMessageResponse message, CancellationToken token)
    {
        if (message.MessageType == MessageType.Group) OnGroupMessageReceived.Raise(message.GroupMessage);
        return Task.CompletedTask;
    }

    void OnStatusChanged(ConnectionStatus status)
    {
        if (status != ConnectionStatus.Connected) _isJoinedGroup.Value = false;
    }
}
