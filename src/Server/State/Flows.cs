using Google.Protobuf;
using Microsoft.Data.Sqlite;

namespace Server.State;

/// <summary>What calls did to a player's inventory, with their answers: whoever lost an answer finds it here, and no call counts twice.</summary>
sealed class Flows(Database database, uint uid)
{
    const int AlwaysListed = 50;
    const int DaysKept = 30;

    /// <summary>The answer that a request got before, as bytes, and its flow.</summary>
    public (byte[] Response, BaseInventoryFlowData Flow)? Answered(string rpc, string request) =>
        database.First<(byte[], BaseInventoryFlowData)?>(
            $"SELECT response, flow FROM flow WHERE uid = {uid} AND rpc = {rpc} AND request = {request}",
            row => (row.GetFieldValue<byte[]>(0), BaseInventoryFlowData.Parser.ParseFrom(row.GetFieldValue<byte[]>(1))));

    /// <param name="rpc">The call.</param>
    /// <param name="response">Its answer without the flow.</param>
    /// <param name="flow">The flow.</param>
    /// <param name="now">Unix seconds.</param>
    public void Add(string rpc, byte[] response, BaseInventoryFlowData flow, uint now) => database.Execute($"""
        INSERT INTO flow (id, uid, rpc, request, response, flow, created_at)
        VALUES ({flow.Id}, {uid}, {rpc}, {(flow.HasRequestId ? flow.RequestId : null)}, {response}, {flow.ToByteArray()}, {now})
        """);

    /// <summary>
    /// Every unconfirmed flow, filled up with the newest confirmed ones: a confirmation of all flows can overtake the call whose answer was lost.
    /// </summary>
    /// <param name="before">The number of the last flow of the page before this one.</param>
    /// <param name="limit">The length of the page.</param>
    public List<(long Number, BaseInventoryFlowData Flow)> List(long before, int limit) => database.List($"""
        SELECT number, flow, response, confirmed_at FROM flow
        WHERE number < {before} AND number IN (
            SELECT number FROM flow WHERE uid = {uid} AND confirmed_at IS NULL
            UNION ALL SELECT * FROM (
                SELECT number FROM flow WHERE uid = {uid} AND confirmed_at IS NOT NULL ORDER BY number DESC
                LIMIT max(0, {AlwaysListed} - (SELECT count(*) FROM flow WHERE uid = {uid} AND confirmed_at IS NULL))))
        ORDER BY number DESC LIMIT {limit}
        """, row => (row.GetInt64(0), Listed(row)));

    public void ConfirmAll(uint now) =>
        database.Execute($"UPDATE flow SET confirmed_at = {now} WHERE uid = {uid} AND confirmed_at IS NULL");

    /// <summary>Confirms one flow; false when it was confirmed before or is not there.</summary>
    public bool Confirm(string id, uint now) =>
        database.Execute($"UPDATE flow SET confirmed_at = {now} WHERE uid = {uid} AND id = {id} AND confirmed_at IS NULL") > 0;

    public BaseInventoryFlowData? Find(string id) => database.First(
        $"SELECT number, flow, response, confirmed_at FROM flow WHERE uid = {uid} AND id = {id}", Listed);

    /// <summary>Forgets confirmed flows that nobody can ask for any more.</summary>
    public void DropOld(uint now) => database.Execute($"""
        DELETE FROM flow WHERE uid = {uid} AND confirmed_at IS NOT NULL AND created_at < {(long)now - DaysKept * GameTime.SecondsPerDay}
            AND number NOT IN (SELECT number FROM flow WHERE uid = {uid} ORDER BY number DESC LIMIT {AlwaysListed})
        """);

    public static string Time(uint unixTime) => DateTimeOffset.FromUnixTimeSeconds(unixTime).ToString("yyyy-MM-dd'T'HH:mm:ss'Z'");

    /// <summary>A flow as the log shows it. The texts stay out: they may be what the player has saved.</summary>
    public static string Describe(BaseInventoryFlowData flow) => string.Join(' ',
        flow.Rewards.Select(line => $"+{line.ItemId}:{line.ChangeCount}={line.AfterCount}")
            .Concat(flow.Consumes.Select(line => $"-{line.ItemId}:{line.ChangeCount}={line.AfterCount}"))
            .Concat(flow.Changes.Select(change => $"~{change.ItemId}")));

    static BaseInventoryFlowData Listed(SqliteDataReader row)
    {
        var flow = BaseInventoryFlowData.Parser.ParseFrom(row.GetFieldValue<byte[]>(1));
        flow.Response = ByteString.CopyFrom(row.GetFieldValue<byte[]>(2));
        if (!row.IsDBNull(3)) flow.ConfirmedAt = Time((uint)row.GetInt64(3));
        return flow;
    }
}
