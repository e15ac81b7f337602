using Google.Protobuf;
using Microsoft.Data.Sqlite;
using Server.Calls;
using static Radu.Velmo.V1.PlayerDataErrorCode;

namespace Server.Services;

/// <summary>Keeps blobs for each player, by category.</summary>
sealed class PlayerDataCalls : PlayerDataService.PlayerDataServiceBase
{
    const int LongestCategory = 100;
    const int LongestBlob = 256 * 1024;
    const int MostCategories = 64;

    public override Task<PlayerDataListResponse> List(PlayerDataListRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        Refusal.If(request.Categories.Count > MostCategories, VelmoResponseStatus.UserError);
        var items = request.Categories.Count > 0
            ? request.Categories.Distinct().Select(category => Find(call, category)).OfType<PlayerDataBase>()
            : call.Database.List($"SELECT category, content FROM player_data WHERE uid = {call.Player.Uid} ORDER BY category", Read);
        return Task.FromResult(new PlayerDataListResponse { Data = new PlayerDataList { PlayerId = call.Player.Id, ItemList = { items } } });
    }

    public override Task<PlayerDataGetResponse> Get(PlayerDataGetRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        var item = Find(call, request.Category) ?? throw Refusal.With(PlayerDataNotFound);
        return Task.FromResult(new PlayerDataGetResponse { Data = new PlayerDataGet { PlayerId = call.Player.Id, Item = item } });
    }

    public override Task<PlayerDataSetResponse> Set(PlayerDataSetRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        Refusal.If(request.PlayerDatas.Count > MostCategories, VelmoResponseStatus.UserError);
        foreach (var (category, content) in request.PlayerDatas)
        {
            Refusal.If(category.Length is 0 or > LongestCategory || content.Length > LongestBlob, VelmoResponseStatus.UserError);
            call.Database.Execute(
                $"INSERT OR REPLACE INTO player_data (uid, category, content) VALUES ({call.Player.Uid}, {category}, {content.ToByteArray()})");
        }
        return Task.FromResult(new PlayerDataSetResponse());
    }

    static PlayerDataBase? Find(Call call, string category) =>
        call.Database.First($"SELECT category, content FROM player_data WHERE uid = {call.Player.Uid} AND category = {category}", Read);

    static PlayerDataBase Read(SqliteDataReader row) =>
        new() { Category = row.GetString(0), Data = ByteString.CopyFrom(row.GetFieldValue<byte[]>(1)) };
}
