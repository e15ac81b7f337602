using static Radu.Velmo.V1.LevelErrorCode;

namespace Server.Services;

/// <summary>Levels that are patched from afar. All of them come with the game.</summary>
sealed class LevelCalls : LevelService.LevelServiceBase
{
    const int MostLevels = 50;

    public override Task<ListLevelResponse> List(ListLevelRequest request, ServerCallContext context)
    {
        Refusal.If(request.HavingLevels.Count > MostLevels, LevelTooManyRequest);
        return Task.FromResult(new ListLevelResponse());
    }

    public override Task<ListLevelSnapshotResponse> ListSnapshot(ListLevelSnapshotRequest request, ServerCallContext context)
    {
        Refusal.If(request.HavingLevels.Count > MostLevels, LevelTooManyRequest);
        return Task.FromResult(new ListLevelSnapshotResponse());
    }

    public override Task<ListLevelIdWithIndexResponse> ListIdWithIndex(ListLevelIdWithIndexRequest request, ServerCallContext context)
    {
        Refusal.If(request.Limit > MostLevels, LevelTooManyRequest);
        return Task.FromResult(new ListLevelIdWithIndexResponse());
    }
}
