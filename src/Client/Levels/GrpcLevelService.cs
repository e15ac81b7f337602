using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Radu.Velmo.V1;
using LevelClient = Radu.Velmo.V1.LevelService.LevelServiceClient;

namespace Brasswick.gRPC;

/// <summary>Levels by group: brings those on the device up to date, and reads them from there.</summary>
[GrpcService(typeof(LevelClient))]
public sealed class GrpcLevelService : GrpcLevelServiceCore
{
    /// <summary>The most levels that one update may name.</summary>
    public const int MaxHavingLevelsCount = 50;

    /// <summary>Tells the server what is here, stores what it sends and answers which versions are here now.</summary>
    public async Task<(bool IsError, IReadOnlyDictionary<string, uint> Levels)> UpdateLevelAsync(
        string group, IEnumerable<(string LevelId, uint Version)>? held)
    {
        var levels = held?.Take(MaxHavingLevelsCount + 1).ToArray();
        if (string.IsNullOrEmpty(group) || levels is not { Length: <= MaxHavingLevelsCount }) return Failed;
        var response = await ListLevelSnapshotAsync(new ListLevelSnapshotRequest
        {
            Group = group,
            HavingLevels = { levels.Select(level => new HavingLevel { Id = level.LevelId, PatchCount = level.Version }) },
        });
        if (response is not { IsError: false }) return Failed;
        var versions = LevelDB.Instance.GetAllLevelDataVersionByGroup(group);
        return (false, levels.Select(level => level.LevelId).Distinct().Where(versions.ContainsKey).ToDictionary(id => id, id => versions[id]));
    }

    public async Task<(bool IsError, IReadOnlyDictionary<string, uint> Levels)> UpdateLevelsFromIdAsync(string group, string startLevelId, int count)
    {
        if (string.IsNullOrEmpty(group) || count > MaxHavingLevelsCount) return Failed;
        var response = await DirectRequestCall<ListLevelIdWithIndexRequest, ListLevelIdWithIndexResponse>(
            ServiceClient!.ListIdWithIndexAsync, new ListLevelIdWithIndexRequest { Group = group, Id = startLevelId, Limit = count },
            LevelClient.MethodName_ListIdWithIndex);
        if (response.IsError) return Failed;
        var versions = LevelDB.Instance.GetAllLevelDataVersionByGroup(group);
        return await UpdateLevelAsync(group, response.Ids.Select(id => (id, versions.GetValueOrDefault(id))));
    }

    public string? GetLevelDataFromCache(string group, string levelId) => LevelDB.Instance.GetLevelData(group, levelId);

    public uint GetLevelDataVersionFromCache(string group, string levelId) => LevelDB.Instance.GetLevelDataVersion(group, levelId);

    public IReadOnlyDictionary<(string Group, string LevelId), uint> GetAllLevelDataVersionFromCache() => LevelDB.Instance.GetAllLevelDataVersion();

    public IReadOnlyDictionary<string, uint> GetAllLevelDataVersionByGroupFromCache(string group) =>
        string.IsNullOrEmpty(group) ? new Dictionary<string, uint>() : LevelDB.Instance.GetAllLevelDataVersionByGroup(group);

    static (bool, IReadOnlyDictionary<string, uint>) Failed => (true, new Dictionary<string, uint>());

    /// <summary>None when a level cannot be read: then nothing of the answer is stored.</summary>
    async Task<ListLevelSnapshotResponse?> ListLevelSnapshotAsync(ListLevelSnapshotRequest request)
    {
        var response = await DirectRequestCall<ListLevelSnapshotRequest, ListLevelSnapshotResponse>(
            ServiceClient!.ListSnapshotAsync, request, LevelClient.MethodName_ListSnapshot);
        if (response.IsError) return response;
        try
        {
            LevelDB.Instance.WriteLevelData([
                .. response.LevelList.Select(level => new DBLevelData
                {
                    Group = request.Group, LevelId = level.Id, PatchCount = level.PatchCount,
                    BinaryData = GZipUtil.CompressFromUtf8String(
                        (string?)JObject.Parse(level.Data).GetValue("Data", StringComparison.OrdinalIgnoreCase) ?? ""),
                }),
            ]);
            return response;
        }
        catch (Exception error) when (error is JsonException or ArgumentException or InvalidCastException)
        {
            GrpcLogger.Instance.LogException(error);
            return null;
        }
    }
}
