using Google.Protobuf;
using Microsoft.Data.Sqlite;
using Server.Calls;
using Server.State;
using static Radu.Velmo.V1.PlayerRankingErrorCode;

namespace Server.Services;

/// <summary>Rankings by name: the higher score first, then who had it earlier.</summary>
sealed class PlayerRankingCalls : PlayerRankingService.PlayerRankingServiceBase
{
    const int LongestName = 100;
    const int LongestProfile = 4096;
    const int LongestPage = 100;
    const int UsualPage = 50;

    public override Task<PlayerRankingGetPlayerResponse> GetPlayer(PlayerRankingGetPlayerRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        Refusal.If(call.Database.Number($"SELECT count(*) FROM ranking WHERE name = {request.PlayerRankId}") == 0, PlayerRankingNotFound);
        var player = request.PlayerId.Length == 0 ? call.Player : Players.Find(call.Database, request.PlayerId);
        var row = player is null ? null : Rows(call, request.PlayerRankId, from: 0, limit: 1, player.Uid).FirstOrDefault();
        return Task.FromResult(new PlayerRankingGetPlayerResponse { Data = row ?? throw Refusal.With(PlayerRankingNotFoundPlayer) });
    }

    public override Task<PlayerRankingListPlayerResponse> ListPlayer(PlayerRankingListPlayerRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        var asked = request.Cursor?.Limit ?? 0;
        var limit = asked == 0 ? UsualPage : (int)Math.Min(asked, LongestPage);
        var last = request.Cursor is { Cursor: { Length: > 0 } id } ? Players.Find(call.Database, id) : null;
        var page = Rows(call, request.PlayerRankId, last is null ? 0 : Place(call, request.PlayerRankId, last.Uid), limit + 1, uid: null);
        return Task.FromResult(new PlayerRankingListPlayerResponse { Meta = Cursor.Close(page, limit, row => row.PlayerId), ItemList = { page } });
    }

    public override Task<PlayerRankingSetPlayerResponse> SetPlayer(PlayerRankingSetPlayerRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        Refusal.If(request.PlayerId.Length > 0 && request.PlayerId != call.Player.Id, PlayerRankingReadonly);
        Refusal.If(
            !float.IsFinite(request.Score) || request.PlayerRankId.Length is 0 or > LongestName || request.PlayerProfile.Length > LongestProfile,
            VelmoResponseStatus.UserError);
        call.Database.Execute($"""
            INSERT OR REPLACE INTO ranking (name, uid, score, profile, changed_at)
            VALUES ({request.PlayerRankId}, {call.Player.Uid}, {request.Score}, {request.PlayerProfile.ToByteArray()}, {call.Now})
            """);
        return Task.FromResult(new PlayerRankingSetPlayerResponse());
    }

    static List<PlayerRanking> Rows(Call call, string name, long from, int limit, uint? uid) => call.Database.List($"""
        SELECT * FROM (
            SELECT player.id, score, rank() OVER (ORDER BY score DESC), profile, uid, row_number() OVER (ORDER BY score DESC, changed_at, player.id) AS place
            FROM ranking JOIN player USING (uid) WHERE name = {name})
        WHERE place > {from} AND ({uid} IS NULL OR uid = {uid}) ORDER BY place LIMIT {limit}
        """, row => Read(row, name));

    static long Place(Call call, string name, uint uid) => call.Database.Number($"""
        SELECT place FROM (
            SELECT uid, row_number() OVER (ORDER BY score DESC, changed_at, player.id) AS place
            FROM ranking JOIN player USING (uid) WHERE name = {name})
        WHERE uid = {uid}
        """);

    static PlayerRanking Read(SqliteDataReader row, string name) => new()
    {
        PlayerId = row.GetString(0),
        Score = row.GetFloat(1),
        PlayerRankId = name,
        Rank = (uint)row.GetInt64(2),
        PlayerProfile = ByteString.CopyFrom(row.GetFieldValue<byte[]>(3)),
    };
}
