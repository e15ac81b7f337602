using Engine;
using Radu.Velmo.V1;
using InventoryFlowClient = Radu.Velmo.V1.InventoryFlowService.InventoryFlowServiceClient;

namespace Brasswick.gRPC;

/// <summary>
/// The server's record of every change to the inventory. It tells whether a call whose answer got lost was carried out, and what
/// the answer was.
/// </summary>
[GrpcService(typeof(InventoryFlowClient))]
public sealed class GrpcInventoryFlowService : GrpcInventoryFlowServiceCore
{
    const uint SearchPage = 10;
    const int MostPages = 100;

    /// <summary>What a search has found.</summary>
    public enum CheckInventoryFlowResult
    {
        HasInventoryFlow = 0,
        NotFound = 1,
        CheckFail = 2,
        NetworkError = 3,
    }

    /// <summary>What the queue needs to know.</summary>
    public enum InventoryFlowResult
    {
        /// <summary>The server has never carried the call out: it may be sent again.</summary>
        NotReached = 0,
        Success = 1,
        /// <summary>Nobody knows. Ask again later.</summary>
        NetworkError = 2,
    }

    public Task<InventoryFlowConfirmResponse> InventoryFlowConfirmAsync(string inventoryFlowId) =>
        DirectRequestCall<InventoryFlowConfirmRequest, InventoryFlowConfirmResponse>(
            ServiceClient!.ConfirmAsync, new InventoryFlowConfirmRequest { Id = inventoryFlowId }, InventoryFlowClient.MethodName_Confirm);

    public Task<InventoryFlowConfirmBulkResponse> InventoryFlowConfirmBulkAsync(IEnumerable<string> inventoryFlowIds) =>
        ConfirmBulkDirectAsync(new InventoryFlowConfirmBulkRequest { IncludeIds = { inventoryFlowIds } });

    /// <summary>Confirms everything that is open.</summary>
    public Task<InventoryFlowConfirmBulkResponse> InventoryFlowConfirmBulkAsync() =>
        ConfirmBulkDirectAsync(new InventoryFlowConfirmBulkRequest { IsAllConfirm = true });

    /// <summary>Confirms everything that is open. True once the call is over, whatever the server has said.</summary>
    public async Task<bool> ConfirmBulk()
    {
        await InventoryFlowConfirmBulkAsync();
        return true;
    }

    /// <summary>Confirms these flows in one call. True once it is over, whatever the server has said.</summary>
    public async Task<bool> ConfirmBulk(IEnumerable<BaseInventoryFlowData> inventoryFlowList)
    {
        await InventoryFlowConfirmBulkAsync(inventoryFlowList.Select(flow => flow.Id));
        return true;
    }

    /// <summary>Looks for what a call has done to the inventory.</summary>
    public async Task<(CheckInventoryFlowResult Result, BaseInventoryFlowData? Flow)> CheckInventoryFlowAsync(string requestId)
    {
        BaseInventoryFlowData? found = null;
        var cursors = new HashSet<string> { "" };
        var cursor = "";
        try
        {
            for (var page = 0; page < MostPages; page++)
            {
                var request = new InventoryFlowListRequest { Cursor = new CursorInfo { Cursor = cursor, Limit = SearchPage } };
                var response = await DirectRequestCall<InventoryFlowListRequest, InventoryFlowListResponse>(
                    ServiceClient!.ListAsync, request, InventoryFlowClient.MethodName_List);
                if (response.IsError) break;
                found ??= response.ItemList.FirstOrDefault(flow => flow.RequestId == requestId);
                if (response.Meta.IsEnd) return found == null ? (CheckInventoryFlowResult.NotFound, null) : (CheckInventoryFlowResult.HasInventoryFlow, found);
                // A server that leads in circles is not asked for ever.
                if (!cursors.Add(cursor = response.Meta.Cursor)) break;
            }
            return found == null ? (CheckInventoryFlowResult.CheckFail, null) : (CheckInventoryFlowResult.HasInventoryFlow, found);
        }
        catch (Exception error)
        {
            GrpcLogger.Instance.LogException(error);
            return (CheckInventoryFlowResult.NetworkError, null);
        }
    }

    /// <summary>For a call whose outcome is unknown: when the server has its flow, that is the call's result.</summary>
    public async Task<(InventoryFlowResult Result, BaseInventoryFlowData? Flow)> StartPhase2_CheckInventoryFlowAndConfirmIfHas(string requestId)
    {
        if (!NetworkUtility.IsConnected()) return (InventoryFlowResult.NetworkError, null);
        switch (await CheckInventoryFlowAsync(requestId))
        {
            case (CheckInventoryFlowResult.HasInventoryFlow, { } flow):
                StartPhase3_ConfirmInventoryFlow();
                return (InventoryFlowResult.Success, flow);
            case (CheckInventoryFlowResult.NotFound, _):
                return (InventoryFlowResult.NotReached, null);
            default:
                return (InventoryFlowResult.NetworkError, null);
        }
    }

    /// <summary>Tells the server, without waiting, that everything until now has been taken over.</summary>
    public void StartPhase3_ConfirmInventoryFlow()
    {
        if (NetworkUtility.IsConnected()) ConfirmBulk().RunAlone();
    }

    Task<InventoryFlowConfirmBulkResponse> ConfirmBulkDirectAsync(InventoryFlowConfirmBulkRequest request) =>
        DirectRequestCall<InventoryFlowConfirmBulkRequest, InventoryFlowConfirmBulkResponse>(
            ServiceClient!.ConfirmBulkAsync, request, InventoryFlowClient.MethodName_ConfirmBulk);
}
