using Brasswick.gRPC;
using Engine;
using Google.Protobuf;
using Newtonsoft.Json;
using Radu.Velmo.V1;

namespace Radu.gRPC;

/// <summary>One record of free form that the server keeps for the player without looking into it.</summary>
[GrpcService(typeof(PlayerUnsafeDataService.PlayerUnsafeDataServiceClient))]
public sealed class GrpcPlayerUnsafeDataService : GrpcPlayerUnsafeDataServiceCore
{
    /// <summary>The record; none when there is none, or no network.</summary>
    public async Task<T?> GetAsync<T>() where T : class
    {
        if (!NetworkUtility.IsConnected()) return null;
        await AwaitPassFakeSession();
        var response = await DirectRequestCall<PlayerUnsafeDataGetRequest, PlayerUnsafeDataGetResponse>(
            ServiceClient!.GetAsync, new PlayerUnsafeDataGetRequest(), PlayerUnsafeDataService.PlayerUnsafeDataServiceClient.MethodName_Get);
        var text = response.Data?.GetData();
        return string.IsNullOrEmpty(text) ? null : JsonConvert.DeserializeObject<T>(text);
    }

    /// <summary>Sends the record as soon as the server's session exists. Whether it arrives is not told: the next one replaces it.</summary>
    public void SetAndForget<T>(T data) where T : class => SendAsync(data).RunAlone();

    async Task SendAsync(object data)
    {
        // As it is now: the wait may be long.
        var text = JsonConvert.SerializeObject(data);
        await AwaitPassFakeSession();
        var request = new PlayerUnsafeDataSetRequest { Data = ByteString.CopyFrom(GZipUtil.CompressFromUtf8String(text)) };
        Brasswick.gRPC.TaskExtensions.Forget(ServiceClient!.SetAsync(request, GetClientCallOptionsFireAndForget()).ResponseAsync);
    }

    /// <summary>Ends once the server's session exists.</summary>
    public async Task AwaitPassFakeSession() => await Wait.While(() => ChannelController.Header.IsFakeSession, ShutdownToken);
}
