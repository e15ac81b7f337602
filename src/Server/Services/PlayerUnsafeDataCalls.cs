using Google.Protobuf;
using Server.Calls;

namespace Server.Services;

/// <summary>Keeps one blob for each player.</summary>
sealed class PlayerUnsafeDataCalls : PlayerUnsafeDataService.PlayerUnsafeDataServiceBase
{
    const int LongestBlob = 1024 * 1024;

    public override Task<PlayerUnsafeDataGetResponse> Get(PlayerUnsafeDataGetRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        var content = call.Database.First($"SELECT content FROM unsafe_data WHERE uid = {call.Player.Uid}", row => row.GetFieldValue<byte[]>(0));
        return Task.FromResult(new PlayerUnsafeDataGetResponse { Data = new PlayerUnsafeDataGet { Data = ByteString.CopyFrom(content ?? []) } });
    }

    public override Task<PlayerUnsafeDataSetResponse> Set(PlayerUnsafeDataSetRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        Refusal.If(request.Data.Length > LongestBlob, VelmoResponseStatus.UserError);
        call.Database.Execute($"INSERT OR REPLACE INTO unsafe_data (uid, content) VALUES ({call.Player.Uid}, {request.Data.ToByteArray()})");
        return Task.FromResult(new PlayerUnsafeDataSetResponse());
    }
}
