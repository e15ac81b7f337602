using Brasswick.gRPC;
using Radu.Velmo.V1;
using static Radu.Velmo.V1.ChatService;

namespace KR315.gRPC.Velmo;

/// <summary>
/// Chat rooms and what was said there. Who talks doesn't stand in line behind purchases: these calls go out at once, and the caller
/// gets the server's answer or the transport's error as it is.
/// </summary>
[GrpcService(typeof(ChatServiceClient))]
public sealed class GrpcChatService : GrpcChatServiceCore
{
    public override Task<ListChatRoomResponse> ListChatRoomAsync(ListChatRoomRequest request) =>
        ServiceClient!.ListChatRoomAsync(request, GetClientCallOptions()).ResponseAsync;

    public override Task<ListChatMessageResponse> ListChatMessageAsync(ListChatMessageRequest request) =>
        ServiceClient!.ListChatMessageAsync(request, GetClientCallOptions()).ResponseAsync;

    public override Task<JoinGroupChatResponse> JoinGroupChatAsync(JoinGroupChatRequest request) =>
        ServiceClient!.JoinGroupChatAsync(request, GetClientCallOptions()).ResponseAsync;

    public override Task<SendGroupMessageResponse> SendGroupMessageAsync(SendGroupMessageRequest request) =>
        ServiceClient!.SendGroupMessageAsync(request, GetClientCallOptions()).ResponseAsync;
}
