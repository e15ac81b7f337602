using Brasswick.gRPC;
using Brasswick.GrpcStream;
using Grpc.Core;
using Grpc.Net.Client;
using Radu.Velmo.V1;

namespace Client.Tests;

public sealed class StreamTests : ClientTest
{
    [Fact]
    public void A_stream_brings_messages_and_comes_back_after_a_loss()
    {
        Enter();
        using var chat = new Chat(Manager);
        var seen = new List<(ConnectionStatus Status, double Time)>();
        chat.OnConnectionStatusChanged += status => seen.Add((status, Clock.Seconds));
        chat.Connect();
        Until(() => chat.GetCurrentStatus() == ConnectionStatus.Connected);
        chat.Connect();
        Until(() => chat.GetCurrentStatus() == ConnectionStatus.Connected && chat.Setups >= 2);
        chat.Say("hello");
        Until(() => chat.Heard.Count > 0);
        Assert.Equal(["hello"], chat.Heard);
        // Pings keep the server from ending a silent stream.
        for (int second = 0; second < 60; second++) Frame(1);
        Assert.Equal(
            [ConnectionStatus.Connecting, ConnectionStatus.Connected, ConnectionStatus.Disconnected, ConnectionStatus.Connecting, ConnectionStatus.Connected],
            seen.Select(change => change.Status));
        Assert.Equal(2, chat.Setups);

        seen.Clear();
        StopServer();
        while (seen.Count(change => change.Status == ConnectionStatus.Connecting) < 6)
        {
            Frame(0.05);
            Thread.Sleep(1);
        }
        Assert.Equal(Enumerable.Repeat(new[] { ConnectionStatus.Disconnected, ConnectionStatus.Connecting }, 6).SelectMany(pair => pair), seen.Take(12).Select(change => change.Status));
        Assert.Equal([2, 4, 8, 16, 30, 30], seen.Take(12).Chunk(2).Select(pair => pair[1].Time - pair[0].Time), (a, b) => Math.Abs(a - b) < 0.2);

        StartServer();
        for (int second = 0; second < 31; second++) Frame(1);
        Until(() => chat.GetCurrentStatus() == ConnectionStatus.Connected);
        chat.Disconnect();
        seen.Clear();
        for (int second = 0; second < 31; second++) Frame(1);
        Assert.Empty(seen);
    }

    sealed class Chat(GrpcManagerBase manager) : GrpcStreamServiceBase<ReceiveMessageRequest, ReceiveMessageResponse>(manager)
    {
        const string Group = "test";

        readonly IGrpcChannelContext context = manager.ChannelContext!;
        readonly ChatService.ChatServiceClient calls = new(manager.ChannelContext!.Channel);

        public int Setups { get; private set; }

        public List<string> Heard { get; } = [];

        public void Say(string text) =>
            Assert.Equal(200u, calls.SendGroupMessage(new SendGroupMessageRequest { GroupId = Group, Message = text }, Options).Status.Code);

        protected override AsyncDuplexStreamingCall<ReceiveMessageRequest, ReceiveMessageResponse> CreateStreamingCall(
            GrpcChannel channel, CallOptions callOptions) => new ChatService.ChatServiceClient(channel).ReceiveMessage(callOptions);

        protected override async Task ProcessHandshakeAsync(
            AsyncDuplexStreamingCall<ReceiveMessageRequest, ReceiveMessageResponse> streamingCall, CancellationToken token)
        {
            Assert.True(await streamingCall.ResponseStream.MoveNext(token));
            Assert.Equal("handshake", streamingCall.ResponseStream.Current.GlobalMessage.Id);
        }

        protected override async Task PostConnectionSetupAsync(CancellationToken token)
        {
            await calls.JoinGroupChatAsync(new JoinGroupChatRequest { GroupId = Group }, Options);
            Setups++; // not before: the server lets only members speak
        }

        protected override Task ProcessReceivedMessageAsync(ReceiveMessageResponse message, CancellationToken token)
        {
            Heard.Add(message.GroupMessage.Message);
            return Task.CompletedTask;
        }

        CallOptions Options => context.GetClientCallOptions(false);
    }
}
