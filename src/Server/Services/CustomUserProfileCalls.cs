using Server.Calls;

namespace Server.Services;

/// <summary>How a player looks to others.</summary>
sealed class CustomUserProfileCalls(PictureStore pictures) : CustomUserProfileService.CustomUserProfileServiceBase
{
    public override Task<CustomUserProfileGetResponse> Get(CustomUserProfileGetRequest request, ServerCallContext context) =>
        Task.FromResult(new CustomUserProfileGetResponse { Profile = Describe(Call.Of(context)) });

    public override Task<CustomUserProfileSetResponse> Set(CustomUserProfileSetRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        Refusal.If(!IsOffered(request.ProfileIndex, Opponents.Avatar) || !IsOffered(request.FrameIndex, Opponents.Frame), VelmoResponseStatus.UserError);
        call.Player = call.Player with { Avatar = request.ProfileIndex, Frame = request.FrameIndex };
        return Task.FromResult(new CustomUserProfileSetResponse { Profile = Describe(call) });

        bool IsOffered(uint id, int type) => id <= int.MaxValue && call.Tables.TProfile[(int)id]?.type == type;
    }

    public override Task<CustomUserProfileUploadResponse> Upload(CustomUserProfileUploadRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        call.Player = call.Player with { Picture = pictures.Replace(call.Database, call.Player.Picture, call.Picture!) };
        return Task.FromResult(new CustomUserProfileUploadResponse());
    }

    static CustomUserProfile Describe(Call call)
    {
        var profile = new CustomUserProfile { ProfileIndex = call.Player.Avatar, FrameIndex = call.Player.Frame };
        if (call.Player.Picture is { } picture) profile.SourceId = picture;
        return profile;
    }
}
