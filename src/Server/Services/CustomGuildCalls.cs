using static Radu.Velmo.V1.CustomGuildErrorCode;

namespace Server.Services;

/// <summary>There are no guilds yet: nobody is in one, and none can be found.</summary>
sealed class CustomGuildCalls : CustomGuildService.CustomGuildServiceBase
{
    public override Task<CustomGuildGetMyGuildResponse> GetMyGuild(CustomGuildGetMyGuildRequest request, ServerCallContext context) =>
        Task.FromResult(new CustomGuildGetMyGuildResponse());

    public override Task<CustomGuildListResponse> List(CustomGuildListRequest request, ServerCallContext context) =>
        Task.FromResult(new CustomGuildListResponse());

    public override Task<CustomGuildListRecommendResponse> ListRecommend(CustomGuildListRecommendRequest request, ServerCallContext context) =>
        Task.FromResult(new CustomGuildListRecommendResponse());

    public override Task<CustomGuildSearchResponse> Search(CustomGuildSearchRequest request, ServerCallContext context) =>
        Task.FromResult(new CustomGuildSearchResponse());

    public override Task<CustomGuildGetResponse> Get(CustomGuildGetRequest request, ServerCallContext context) =>
        throw Refusal.With(CustomGuildNotFound);

    public override Task<CustomGuildListMemberResponse> ListMember(CustomGuildListMemberRequest request, ServerCallContext context) =>
        throw Refusal.With(CustomGuildNotFound);

    public override Task<CustomGuildCreateResponse> Create(CustomGuildCreateRequest request, ServerCallContext context) =>
        throw Refusal.With(CustomGuildNotFound);

    public override Task<CustomGuildUpdateResponse> Update(CustomGuildUpdateRequest request, ServerCallContext context) =>
        throw Refusal.With(CustomGuildNotFound);

    public override Task<CustomGuildDeleteResponse> Delete(CustomGuildDeleteRequest request, ServerCallContext context) =>
        throw Refusal.With(CustomGuildNotFound);

    public override Task<CustomGuildRequestJoinResponse> RequestJoin(CustomGuildRequestJoinRequest request, ServerCallContext context) =>
        throw Refusal.With(CustomGuildNotFound);

    public override Task<CustomGuildListJoinRequestResponse> ListJoinRequest(CustomGuildListJoinRequestRequest request, ServerCallContext context) =>
        throw Refusal.With(CustomGuildNotFound);

    public override Task<CustomGuildAcceptJoinResponse> AcceptJoin(CustomGuildAcceptJoinRequest request, ServerCallContext context) =>
        throw Refusal.With(CustomGuildNotFound);

    public override Task<CustomGuildRejectJoinResponse> RejectJoin(CustomGuildRejectJoinRequest request, ServerCallContext context) =>
        throw Refusal.With(CustomGuildNotFound);

    public override Task<CustomGuildLeaveResponse> Leave(CustomGuildLeaveRequest request, ServerCallContext context) =>
        throw Refusal.With(CustomGuildNotFound);

    public override Task<CustomGuildKickMemberResponse> KickMember(CustomGuildKickMemberRequest request, ServerCallContext context) =>
        throw Refusal.With(CustomGuildNotFound);

    public override Task<CustomGuildChangeMemberRoleResponse> ChangeMemberRole(CustomGuildChangeMemberRoleRequest request, ServerCallContext context) =>
        throw Refusal.With(CustomGuildNotFound);

    public override Task<CustomGuildRequestEnergyResponse> RequestEnergy(CustomGuildRequestEnergyRequest request, ServerCallContext context) =>
        throw Refusal.With(CustomGuildNotFound);

    public override Task<CustomGuildSendEnergyResponse> SendEnergy(CustomGuildSendEnergyRequest request, ServerCallContext context) =>
        throw Refusal.With(CustomGuildNotFound);

    public override Task<CustomGuildListEnergyRequestResponse> ListEnergyRequest(CustomGuildListEnergyRequestRequest request, ServerCallContext context) =>
        Task.FromResult(new CustomGuildListEnergyRequestResponse());

    public override Task<CustomGuildListEnergyReceiveResponse> ListEnergyReceive(CustomGuildListEnergyReceiveRequest request, ServerCallContext context) =>
        Task.FromResult(new CustomGuildListEnergyReceiveResponse());

    public override Task<CustomGuildReceiveEnergyResponse> ReceiveEnergy(CustomGuildReceiveEnergyRequest request, ServerCallContext context) =>
        throw Refusal.With(CustomGuildNotFound);
}
